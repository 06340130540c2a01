using System.Globalization;

namespace Ferrowick;

/// <summary>
/// The board of fame, or a region's board of days. The list begins with the best 25 and grows as the player scrolls to its end.
/// </summary>
public sealed partial class LeaderboardManager : Screen<LeaderboardManager>
{
    const int PageSize = 25;
    const int MostRows = 3000;

    /// <summary>The next page is asked for within this share of the list's end.</summary>
    const float NearTheEnd = 0.1f;

    /// <summary>At the end of the board the screen keeps asking for newcomers, but not in every frame.</summary>
    const float SecondsAfterAnEmptyPage = 2;
    const float SecondsBetweenTries = 3;
    const float SecondsToArrive = 0.4f;

    readonly int expeditionID;
    readonly bool isDayExpedition;
    double nextPageTime;
    bool coversTheTown;

    public RankingList List { get; }

    protected override bool Zooms => false;

    static FirebaseManager Manager => FirebaseManager.instance!;

    /// <param name="isDayPontuation">
    /// true for the main region's board of days, false for the fame board; the other regions have only a board of days
    /// </param>
    public static void Show(int expeditionID, bool isDayPontuation)
    {
        Hub.Calls.Sound(Sfx.Press);
        if (!Manager.ValidUser)
        {
            MainCanvas.ShowWarning(World.Current.Texts["cant_validade_user_small"]);
            return;
        }
        if (instance != null || !Manager.Reachable || Manager.WorldEventsSnapshot == null)
            return;
        if (!Manager.IsAllowedVersion())
            OnlineGate.ShowOutdated(note: "", text: "outdated_version_chat_desc");
        else if (expeditionID >= 0 && expeditionID < landArenas.Length)
            Open(new LeaderboardManager(expeditionID, isDayPontuation || expeditionID != 0));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (isDayExpedition)
            AskForPlace();
        AskForScore();
        AskForFirstPage();
        ownFigure.Play("cheer");
        After(World.Current.Real, SecondsToArrive, CoverTheTown);
    }

    protected override void OnFrame()
    {
        if (!isDayExpedition)
            rankingText.Value = MainCanvas.instance!.globalRank.Value;
        var rows = List.socialItems.Count;
        if (closing || rows is 0 or >= MostRows || List.Value > NearTheEnd || World.Current.Real.Now < nextPageTime)
            return;
        Manager.SelecionarMelhores(rows, rows + PageSize, PopulateWithNext, expeditionID, isDayExpedition);
    }

    protected override void OnClosing()
    {
        if (coversTheTown)
            MainCanvas.instance!.EnableMainScreen();
    }

    void CoverTheTown()
    {
        coversTheTown = !closing && !MainCanvas.instance!.disabledMainScreen;
        if (coversTheTown)
            MainCanvas.instance!.DisableMainScreen();
    }

    // Each of these asks again until the cloud has answered.

    void AskForPlace() =>
        Manager.MinhaPosicaoNoPlacar(
            Manager.GetUserID,
            place =>
            {
                if (place == FirebaseManager.PlaceNotRead)
                    AskAgain(AskForPlace);
                rankingText.Value = FirebaseManager.Numbered(
                    int.TryParse(place, CultureInfo.InvariantCulture, out var number)
                        ? MainBehaviour.FormatNumber(number, resume: true, useCache: true)
                        : place
                );
            },
            expeditionID,
            isDayExpedition
        );

    void AskForScore() =>
        Manager.MinhaFamaNoPlacar(
            Manager.GetUserID,
            score =>
            {
                if (score is null)
                    AskAgain(AskForScore);
                fameText.Value = score is { } read ? ArenaStage.Short(read) : FirebaseManager.PlaceNotRead;
            },
            expeditionID,
            isDayExpedition
        );

    void AskForFirstPage() =>
        Manager.SelecionarMelhores(
            PageSize,
            page =>
            {
                if (page is null)
                    AskAgain(AskForFirstPage);
                loadingRing.Active = page is null;
                emptyText.Active = page is null or { Count: 0 };
                emptyText.Key = page is null ? "board_no_answer" : "board_empty";
                if (page is not null)
                    PopulateWithNext(page);
            },
            force: true,
            expeditionID,
            isDayExpedition
        );

    void AskAgain(Action question) => After(World.Current.Real, SecondsBetweenTries, question);

    /// <summary>Rows are numbered by where they stand in the list, whatever places the cloud holds.</summary>
    void PopulateWithNext(OrderedDictionary<string, int> page)
    {
        if (page.Count == 0)
            nextPageTime = World.Current.Real.Now + SecondsAfterAnEmptyPage;
        var offset = List.socialItems.Count;
        List.Append(
            page.Keys.Take(MostRows - offset).Select((uid, i) => SocialItem.GetPlayerInfo(uid, offset + i, expeditionID, isDayExpedition))
        );
    }

    static void SwitchGlobal() => Hub.Calls.Sound(Sfx.Press);

    static void SwitchFriends()
    {
        Hub.Calls.Sound(Sfx.Press);
        MainCanvas.ShowWarning(World.Current.Texts["in_dev"]);
    }
}
