/*
 * Plays one long story through real game windows and a real server, and ends at the first
 * exception. Play is the script: Nel alone, then Ann and Bob on the server, the operators'
 * console, and Cy on a bad line. The scenes build on each other, since levels, coins and ids from
 * earlier ones are checked later. Most steps repeat a press or a question until the screen or the
 * server shows the effect. Whatever is started goes through Started onto one stack, which Dispose
 * empties.
 */
using Ferrowick.Cloud;
using Ferrowick.Engine;

namespace Ferrowick.Play;

/// <summary>An evening in Ferrowick: a newcomer plays alone, and two regulars and an operator meet on a server.</summary>
sealed partial class Evening(string gameProgram, string serverProgram, string folder) : IDisposable
{
    const int FirstDayOfTheBar = 30;
    /// <summary>
    /// TapAndBuy stops tapping at this many rubies, so a number below the real price would leave it
    /// pressing the buy button in vain.
    /// </summary>
    const int PriceOfTheFirstLevel = 25;
    const int CoinsInTheLetter = 500;
    const string Coins = "CityThings/Coins/Value";
    const string DwarfLevel = "anao/BuyProgressBar/LvlText";
    const string GuestRow = "SocialPlayerBar";
    const string StrangersRow = "MatchMaking";

    /// <summary>The buttons that close the screens which may open unasked, depending on the hour and on luck.</summary>
    static readonly string[] interruptions =
    [
        "SimulateScreenManager/Base/ClaimButton",
        "PromoScreen/Base/Close",
        "PromotedScreen/Base/Close",
        "WinScreenManager/Screen/CloseButton",
    ];

    /// <summary>A machine whose numbers look so different that a program which reads its own tables by its rules stops at once.</summary>
    static readonly (string, string)[] Arabic = [("LC_ALL", "ar_SA.UTF-8")];

    /// <summary>
    /// Closed windows stay here as well, because Close ends only the game, while the virtual screen
    /// behind it ends with Dispose.
    /// </summary>
    readonly Stack<IDisposable> started = [];

    public void Play()
    {
        // GameWindow sets an English LC_ALL first and adds these variables after it, so the Arabic
        // one wins.
        var nel = Open("Nel", machine: Arabic);
        nel.Click("HQScreen/Page/Skip", until: () => nel.Offers("SelectGender/Board/AcceptBtn"));
        nel.Click("SelectGender/Board/AcceptBtn", until: () => nel.Offers("Cave/Stone"));
        TapAndBuy(nel);
        nel.ShutDown();
        Tell("A newcomer without a server has skipped the comic, tapped and bought, on a machine set to Arabic.");

        // The same name leads to the same folder, where the first program has to have left the
        // level.
        nel = Open("Nel", machine: Arabic);
        nel.Await("the level that was bought just before the shutdown", () => HasBought(nel));
        nel.Close();
        Tell("She has shut her machine down with the game open, and lost nothing.");

        var server = Started(new Server(serverProgram, Path.Combine(folder, "server")));
        // MoveIn must come before Open, because it writes the save and the preferences with which
        // the game starts.
        MoveIn("Ann");
        var bobsId = MoveIn("Bob");
        var ann = Open("Ann", "--cloud", server.Address);
        var bob = Open("Bob", "--cloud", server.Address);
        TapAndBuy(ann);
        Tell("Ann has tapped and bought.");

        // The doubled braces are filled in and the single ones belong to the JSON, so the reward
        // reads gold;500.
        server.Operate("set", $"000-MailBoxIndividual/{bobsId}/gift", $$"""{"title": "For Bob", "reward1": "gold;{{CoinsInTheLetter}}"}""");
        ClaimLetter(bob, "For Bob");
        Tell("Bob has claimed the operator's letter.");

        EnterBar(ann);
        EnterBar(bob);
        bob.Await("Ann in the hall", () => SeesGuest(bob, "Ann"));
        ann.Await("Bob in the hall", () => SeesGuest(ann, "Bob"));
        Tell("Ann and Bob see each other in the bar.");

        DuelTheOnlyGuest(bob);
        // The score may reach the server later than the duel ends on the screen, so the server is
        // asked again until Bob's id turns up.
        Patience.Until(() => server.Operate("get", "000-PVPTop").Contains(bobsId), () => "The server has no score of Bob's duel.");
        Tell("Bob has fought Ann, and the server has his score.");

        WatchConsole(server, newPlayer: bobsId);
        Tell("The operators' console shows that Bob has come.");

        ann.Close();
        bob.Close();
        // The folders are the same as before, but no cloud is named this time, so this checks what
        // has outlasted the first two programs.
        ann = Open("Ann");
        bob = Open("Bob");
        ann.Await("the level that she has bought", () => HasBought(ann));
        bob.Await("the coins of the letter", () => HasTheLettersCoins(bob));
        ann.Close();
        bob.Close();
        Tell("Both have closed the game and come back with what they had.");

        PlayOnABadLine(server);
        server.Stop();
    }

    static void TapAndBuy(GameWindow player)
    {
        // Reads answers "" while the count is not shown. That does not parse, so the tapping goes
        // on.
        player.Click(
            "Cave/Stone",
            until: () => int.TryParse(player.Reads("Rubies/Value"), out var rubies) && rubies >= PriceOfTheFirstLevel
        );
        player.Click("anao/BuyButton", until: () => HasBought(player));
    }

    static bool HasTheLettersCoins(GameWindow player) => int.TryParse(player.Reads(Coins), out var coins) && coins >= CoinsInTheLetter;

    /// <summary>
    /// The space after the 1 keeps Lv 10 or Lv 12 from passing as level 1.
    /// </summary>
    static bool HasBought(GameWindow player) => player.Reads(DwarfLevel).StartsWith("Lv 1 ");

    /// <summary>The Escape key opens the options, where the mail is. The welcome letter lies there too.</summary>
    static void ClaimLetter(GameWindow player, string title)
    {
        player.Await("the town", () => player.Offers("Cave/Stone"));
        player.Type("Escape", until: () => player.Offers("MailCard/Mail"));

        // The post office shows only the letters that were there when it opened, so it is reopened until both have arrived.
        player.Await(
            "two letters",
            () => player.Reads("PageCount").EndsWith("/2"),
            meanwhile: () => _ = player.TryClick("MailboxScreen/Base/Close") || player.TryClick("MailCard/Mail")
        );
        // The condition is checked before each press, so Next is left alone if the wanted letter
        // is already open. The order of the two letters does not matter.
        player.Click("Next", until: () => player.Shows("MailboxScreen", title));
        player.Click("RewardArea/Claim", until: () => HasTheLettersCoins(player));
        player.Type("Escape", until: () => player.Offers("Cave/Stone"));
    }

    static void EnterBar(GameWindow player)
    {
        player.Click("LeftDoors/Bar", until: () => player.Offers("BarBG/Enter"));
        player.Click("BarBG/Enter", until: () => player.Offers("FightBtn"));
    }

    static bool SeesGuest(GameWindow player, string guest) => player.Shows(GuestRow, guest);

    /// <summary>Rows may move while others come in, so a press can land on a neighbour. Only this row's own question counts.</summary>
    static void StartDuel(GameWindow player, string row)
    {
        // The row is part of the path, so a question that a neighbouring kind of row has opened
        // does not match.
        var yes = $"{row}/Area/Question/YesBtn";
        player.Click($"{row}/Area/FightBtn", until: () => player.Offers(yes));
        player.Click(yes, until: () => player.Offers("SkipButton"));
    }

    static void DuelTheOnlyGuest(GameWindow player)
    {
        StartDuel(player, GuestRow);
        player.Click("SkipButton", until: () => !player.Offers("SkipButton"));
        // The hall alone would not prove that the duel was counted. The limit has to show the
        // first of three.
        player.Await("the hall after the duel", () => player.Reads("Daily/DailyLimit").EndsWith("1/3"));
    }

    void WatchConsole(Server server, string newPlayer)
    {
        // The code is asked for anew and handed over in the environment, not among the arguments.
        // Trim takes off the line end of the printed answer.
        var code = server.Operate("console-code").Trim();
        string[] arguments = ["console", "--cloud", server.Address];
        var console = Started(
            new GameWindow("The console", gameProgram, Path.Combine(folder, "desk"), arguments, ("FERROWICK_CONSOLE_CODE", code))
        );
        console.Click("UsersTab", until: () => console.Shows("Console", newPlayer));
        console.Close();
    }

    static void Tell(string done) => Console.WriteLine(done);

    public void Dispose()
    {
        // The last started goes first, so the windows and Cy's line end before the server that
        // they use.
        while (started.TryPop(out var program))
            program.Dispose();
    }

    /// <summary>Writes a save that has reached the bar's first day and finished the story. Returns the player's id.</summary>
    string MoveIn(string player)
    {
        // Open builds the same path from the player's name, which is how the game finds this save.
        var home = Directory.CreateDirectory(Path.Combine(folder, player)).FullName;
        var save = new SaveFile
        {
            playerName = player,
            playtime = 1,
            day = FirstDayOfTheBar,
            maxReachedDay = FirstDayOfTheBar,
            finishedDialogues = [.. DialogueTable.Rows.SelectMany(row => new[] { row.dialoguePathIfMale, row.dialoguePathIfFemale })],
            finishedQuests = [.. QuestTable.All.Keys],
        };
        File.WriteAllBytes(Path.Combine(home, "save.dat"), SaveFormat.Pack(save));
        var preferences = new Preferences(Path.Combine(home, "preferences.json"));
        preferences.Set(HQScreenManager.Seen, 1);
        preferences.Set("Season_1", 1);
        preferences.Save();
        // The scenes address letters and look up scores by this id, so they count on the game
        // using the identity in this folder.
        return Identity.Open(home).Id;
    }

    GameWindow Open(string player, params string[] arguments) => Open(player, machine: [], arguments);

    GameWindow Open(string player, (string Name, string Value)[] machine, params string[] arguments) =>
        Started(new GameWindow(player, gameProgram, Path.Combine(folder, player), arguments, machine) { Interruptions = interruptions });

    /// <summary>
    /// Hands back what it was given, so that a program can be registered and used in one
    /// expression.
    /// </summary>
    T Started<T>(T program)
        where T : IDisposable
    {
        started.Push(program);
        return program;
    }
}
