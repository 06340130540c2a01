namespace Ferrowick.Tests.Whole;

/// <summary>The screens that need the cloud. A walk that does not reach one of them proves nothing about it.</summary>
static class OnlineScreens
{
    static readonly (string Name, Func<bool> IsOpen)[] all =
    [
        ("bar", () => BarScreenManager.instance is { insideBar: true }),
        ("duel", () => PvpBattleManager.instance is not null),
        ("world boss", () => GlobalBossScreen.instance is not null),
        ("boards", () => LeaderboardManager.instance is not null),
        ("chat", () => MainCanvas.instance!.priotyScreens.Exists(screen => screen is ChatScreen)),
        ("mail", () => MailboxScreenManager.instance is not null),
        ("invitations", () => InviteScreenManager.instance is not null),
    ];

    public static IEnumerable<string> Names => all.Select(screen => screen.Name);

    /// <summary>Those that are open in the current game.</summary>
    public static IEnumerable<string> Open => all.Where(screen => screen.IsOpen()).Select(screen => screen.Name);
}
