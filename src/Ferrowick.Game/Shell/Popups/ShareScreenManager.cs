namespace Ferrowick;

/// <summary>Asks the player to share the game with a friend, and gives a legendary chest for it.</summary>
public sealed class ShareScreenManager : Popup<ShareScreenManager>
{
    const float Across = 888;
    const float Inner = Across - 2 * Margin;
    const float KingLeft = 120;
    const float PrizeSide = 210;
    const float PrizeRight = 160;

    /// <param name="type">1 the first time, 2 the second</param>
    public static void Show(int type)
    {
        Open(new ShareScreenManager(type));
        Hub.Calls.Sound("papel");
    }

    ShareScreenManager(int type)
        : base("ShareScreenManager", "help_the_king", Across, 790) =>
        Content = [
            new Figure("King", "King") { Canvas = 330, Place = new(KingLeft, 80, 280, 250) },
            new Image("Prize", "Icons/chest-gold") { Place = new(Across - PrizeRight - PrizeSide, 110, PrizeSide, PrizeSide) },
            new Text("Desc", Lettering.Body) { Key = $"share_ask_{type}", Place = new(Margin, 350, Inner, 150) },
            new Text("Note", Lettering.Remark with { Size = 27, Align = Align.Centre, Wrap = true })
            {
                Key = "share_note",
                Place = new(Margin, 510, Inner, 80),
            },
            new PushButton("ShareButton", "green", Lettering.Main, "share")
            {
                Place = new(Margin, 612, Inner, 114),
                Does = () => CallShare($"share_message_{type}"),
            },
        ];

    public void CallShare(string callShareText)
    {
        if (closing)
            return;
        Hub.Calls.Sound(Sfx.Press);
        var texts = World.Current.Texts;
        if (!World.Current.Device.Share($"{texts["help_the_king"]}. {texts[callShareText]} {Hub.Links.WithReferrer(Hub.Links.ShareCode)}"))
        {
            Hub.Calls.Warning("share_failed");
            return;
        }
        Close();
        Hub.Calls.Warning("share_done");
        Hub.Recieve("bau_lendario", 1);
    }
}
