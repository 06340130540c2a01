namespace Ferrowick;

/// <summary>What a running game is made of, in the order in which it is put together.</summary>
public static class Game
{
    public const string Layout = "MobileSimulationScreen"; // in the preferences: 0 is lying, 1 standing

    /// <param name="wide">the layout as long as the player has chosen none</param>
    /// <param name="cloud">where the cloud runs; without one, where the device says</param>
    public static World Open(Device device, bool wide = true, int width = 1280, int height = 720, Cloud.ICloud? cloud = null)
    {
        var world = new World(
            device,
            new Pictures(Cast.Pictures.Draw),
            TextRules.Open(),
            new Sounds(Path.Combine(AppContext.BaseDirectory, "assets"))
        );
        world.Stage.Wide = device.Preferences.Get(Layout, wide ? 0 : 1) == 0;
        world.Stage.Resize(width, height);
        world.Add(new Figures(device.Cache is { } folder ? Path.Combine(folder, "figures") : null));
        world.Add(new FirebaseManager(cloud));
        world.Add(new MainBehaviour());
        world.Add(new BattleBehaviour());
        world.Add(new MainCanvas());
        world.Add(new AudioManager());
        world.Add(new SaveGameManager());
        world.Add(new LoadingScreenManager());
        return world;
    }
}
