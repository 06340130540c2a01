namespace Ferrowick;

/// <summary>
/// The player chooses his name and the gender of his fighter. The first change is free, and later ones cost coins.
/// Nothing changes before he confirms. A new gender comes with a haircut.
/// </summary>
public sealed partial class CustomScreenManager : Popup<CustomScreenManager>
{
    const int Price = 150;
    const int LongestName = 12;

    int chosenGenre = Hub.genre;

    public static void Show()
    {
        if (instance is { })
            return;
        Analytics.LogEvent("iniciou_customizacao");
        Open(new CustomScreenManager(), "som_papel");
        Hub.chooseNameWindowsChecked = true;
        StatsScreen.instance?.Close();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        playerName.Writing = true;
    }

    public static int FirstHair(int genre) => genre == PlayerLook.Male ? LookTables.FirstMaleHair : LookTables.FirstFemaleHair;

    void ChooseGenre(int genre)
    {
        Hub.Calls.Sound(Sfx.Press);
        chosenGenre = genre;
        MarkChosenGender();
    }

    void MarkChosenGender()
    {
        for (var i = 0; i < genreCheck.Length; i++)
        {
            genreCheck[i].Active = chosenGenre == i;
            genres[i].Picture = chosenGenre == i ? "Kit/cell-active" : "Kit/cell";
        }
    }

    void Confirm()
    {
        if (closing)
            return;
        Hub.Calls.Sound(Sfx.Press);
        var isPaid = Hub.alreadyChooseName;
        if (isPaid)
        {
            if (Hub.gold < Price)
            {
                Hub.Refuse("not_enough_gold");
                return;
            }
            Hub.Calls.Sound(Sfx.LevelUp);
            Hub.gold -= Price;
            MainCanvas.instance!.Explosion(confirmButtonPrice, "Icons/coin");
        }
        Hub.playerName = playerName.Value.Length > 0 ? playerName.Value : MainBehaviour.DefaultName;
        Hub.alreadyChooseName = true;
        if (chosenGenre != Hub.genre)
            (Hub.genre, Hub.hair) = (chosenGenre, FirstHair(chosenGenre));
        Analytics.LogEvent(isPaid ? "refez_customização" : "confirmou_customização");
        Analytics.LogEvent((isPaid ? "refez_" : "") + (Hub.genre == PlayerLook.Male ? "homem" : "mulher"));
        FirebaseManager.instance?.SendPlayerSocialStats();
        Close();
    }

    protected override void OnClosing()
    {
        if (Hub.playerName.Length == 0)
            Hub.playerName = MainBehaviour.DefaultName;
        Hub.Calls.AllRows();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        confirmButtonPrice.Payable = Hub.gold >= Price;
    }
}
