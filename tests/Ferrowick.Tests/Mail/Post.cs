/*
 * Holds the steps that the mail tests share: writing letters to the simulated cloud, walking to
 * the mailbox, claiming, and reading texts and the save. Send stores a personal letter itself,
 * while ToAll only builds the record of a letter to all, which the caller stores under 000-MailBox
 * with the language in its key.
 */
namespace Ferrowick.Tests.Mail;

/// <summary>The operator writes letters, and the player goes to fetch them.</summary>
static class Post
{
    public static MailBoxBehaviour MailBox => MailBoxBehaviour.instance!;

    /// <summary>A personal letter, which has arrived when this returns.</summary>
    public static void Send(this GameFixture game, string key, params string[] rewards)
    {
        // Three digits keep the keys in the order of the rewards, as reward002 sorts before
        // reward010. In a personal letter they lie beside the title, not under an entry of their
        // own.
        var letter = rewards.Index().ToDictionary(reward => $"reward{reward.Index:D3}", object? (reward) => reward.Item);
        letter["title"] = "A test letter";
        game.Records.Set($"000-MailBoxIndividual/{game.Id}/{key}", letter);
        Assert.True(game.Until(() => MailBox.IndividualLetters.ContainsKey(key), within: 3));
    }

    public static Dictionary<string, object?> ToAll(string uid, params string[] rewards) =>
        new()
        {
            ["uid"] = uid,
            ["sender"] = "The baker",
            ["sender_img"] = "",
            ["title"] = $"About {uid}",
            ["desc"] = "Read this.",
            ["date"] = "Thursday",
            ["rewards"] = rewards.Index().ToDictionary(reward => $"{reward.Index}", object? (reward) => reward.Item),
        };

    public static void OpenPostOffice(this GameFixture game)
    {
        game.Click("Options");
        // The next button is on the screen that this click opens, so the screen is given time to
        // appear.
        game.Play(0.4f);
        game.Click("MailCard/Mail");
        game.Play(0.4f);
    }

    public static void ClaimFirstLetter(this GameFixture game)
    {
        game.OpenPostOffice();
        game.Click("RewardArea/Claim");
    }

    /// <summary>For the walk through every screen: a letter with all that a claim can open, and each tier of both invitations.</summary>
    public static void ShowEverything(GameFixture game)
    {
        game.Send("walk", "moon;1", "divine_egg", "demonic_egg", "Worm", "change_name;1");
        MailboxScreenManager.Show();
        game.Look();
        Press("RewardArea/Claim");
        FirebaseManager.instance!.HalloweenEventInvitedFriends = InviteEvent.Halloween.Seats;
        foreach (var show in (Action[])[InviteScreenManager.Show, HalloweenScreenManager.Show])
        {
            show();
            game.Look();
            foreach (var tier in (string[])["TierA", "TierB", "TierC"])
                Press(tier);
        }
        // The list is copied first, as a screen may leave it while being destroyed.
        foreach (var screen in MainCanvas.instance!.priotyScreens.ToList())
            screen.Destroy();

        void Press(string button)
        {
            ((Button)game.Named(button)).Click();
            game.Look();
        }
    }

    public static string Reads(this GameFixture game, string name) => ((Text)game.Named(name)).Value;

    /// <summary>
    /// A new store reads the device's folder, so this shows what a fresh start would find and not
    /// the game in memory.
    /// </summary>
    public static SaveFile OnDisk(this GameFixture game) => new SaveStore(game.Device.Folder!).Read()!;
}
