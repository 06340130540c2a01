namespace Ferrowick;

/// <summary>Who the player is: his name, and whether his fighter is a he or a she. The first answer is free; leaving without one keeps only the hair that he has tried.</summary>
public sealed partial class CustomScreenManager : Popup<CustomScreenManager>
{
    const int Price = 150,
        Longest = 12;

    // The hair that each begins with
    const int His = 0,
        Hers = 15;

    readonly int startGenre = Hub.genre;
    bool confirmed;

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

    void ChooseGenre(int genre)
    {
        Hub.Calls.Sound(Sfx.Press);

        Hub.genre = genre;
        Hub.hair = genre == 0 ? His : Hers;
        Mark();
    }

    void Mark()
    {
        for (var i = 0; i < genreCheck.Length; i++)
        {
            genreCheck[i].Active = Hub.genre == i;
            genres[i].Picture = Hub.genre == i ? "Kit/cell-active" : "Kit/cell";
        }
    }

    void Confirm()
    {
        if (closing)
            return;
        Hub.Calls.Sound(Sfx.Press);
        var again = Hub.alreadyChooseName;
        if (again)
        {
            if (Hub.gold < Price)
            {
                Hub.Refuse("not_enough_gold");
                return;
            }
            Hub.Calls.Sound("botao_upar_construcao_e_herois_opcao1");
            Hub.gold -= Price;
            MainCanvas.instance!.Explosion(confirmButtonPrice, "Icons/coin");
        }
        Hub.playerName = playerName.Value.Length > 0 ? playerName.Value : MainBehaviour.DefaultName;
        Hub.alreadyChooseName = true;
        confirmed = true;
        Analytics.LogEvent(again ? "refez_customização" : "confirmou_customização");
        Analytics.LogEvent((again ? "refez_" : "") + (Hub.genre == 0 ? "homem" : "mulher"));
        FirebaseManager.instance?.SendPlayerSocialStats();
        Close();
    }

    protected override void OnClosing()
    {
        if (!confirmed)
            Hub.genre = startGenre;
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
