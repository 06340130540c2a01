namespace Ferrowick;

/// <summary>Asks the player to share the game with a friend, and gives a legendary chest for it.</summary>
public sealed class ShareScreenManager : Popup<ShareScreenManager>
{
    /// <param name="type">1 the first time, 2 the second</param>
    public static void Show(int type)
    {
        Open(new ShareScreenManager(type));
        Hub.Calls.Sound("papel");
    }

    ShareScreenManager(int type)
        : base("ShareScreenManager", "help_the_king", 888)
    {
        below = 80;
        Put(
            new SceneObject("Scene")
            {
                Children =
                [
                    new Figure("King", "King") { Canvas = 330, Place = new(60, 0, 280, 250) },
                    new Image("Prize", "Icons/chest-gold") { Place = new(458, 30, 210, 210) },
                ],
            },
            250,
            gap: 20
        );
        Put(new Text("Desc", Lettering.Body) { Key = $"share_ask_{type}" }, 150, gap: 10);
        Put(new Text("Note", Lettering.Remark with { Size = 27, Align = Align.Centre, Wrap = true }) { Key = "share_note" }, 80, gap: 22);
        Put(new PushButton("ShareButton", "green", Lettering.Main, "share") { Does = () => CallShare($"share_message_{type}") }, 114);
        EndParchment(64);
    }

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
