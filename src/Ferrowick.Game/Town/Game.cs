namespace Ferrowick;

/// <summary>What a running game is made of, in the order in which it is put together.</summary>
public static class Game
{
    /// <summary>The preference that holds the chosen layout: 0 is landscape, 1 is portrait.</summary>
    public const string Layout = "MobileSimulationScreen";

    /// <summary>
    /// Reads on other cores what every start needs, while the program is busy with its command line and its window.
    /// Nothing depends on it: whatever is not ready in time is read by its first user.
    /// </summary>
    public static Task[] WarmUp() =>
        [
            Fonts.Warm(),
            Poster.Warm(),
            Task.Run(() => (Cast.Composer, Cast.Recipes, UpgradeTable.Owners, MainBehaviour.landUpgrades)),
            // The first text and the first SVG file take long, because the code for them has to be compiled.
            Task.Run(() => TextLayout.Make(TextRules.Open()["loading_check1"], Lettering.Button, width: 0, height: 0)),
            Task.Run(() => Cast.Pictures.Draw(ComicPanel.Street)),
        ];

    /// <param name="wide">whether to use the landscape layout as long as the player has chosen none</param>
    /// <param name="cloud">the cloud to play with; without one, the cloud that the device's settings name</param>
    /// <param name="showLoading">called while the world holds only its loading screen, so that the player sees it without delay</param>
    public static World Open(
        Device device,
        bool wide = true,
        int width = 1280,
        int height = 720,
        Cloud.ICloud? cloud = null,
        Action<World>? showLoading = null
    )
    {
        var world = OpenStage(device, device.Preferences.Get(Layout, wide ? 0 : 1) == 0, width, height);
        var loading = world.Add(new LoadingScreenManager());
        showLoading?.Invoke(world);
        world.Add(new FirebaseManager(cloud));
        world.Add(new MainBehaviour());
        world.Add(new BattleBehaviour());
        world.Add(new MainCanvas());
        world.Add(new AudioManager());
        world.Add(new MailBoxBehaviour());
        world.Add(new DeepLinkManager());
        world.Add(new SaveGameManager());
        world.Add(new PVPSeasonController());
        loading.CoverTown();
        return world;
    }

    /// <summary>The operators' console: the same stage without a game on it, in the machine's language if it has the letters.</summary>
    public static World OpenConsole(Device device, ConsoleSettings settings, int width, int height, Cloud.ICloud? cloud = null)
    {
        var world = OpenStage(device, wide: true, width, height);
        if (
            Enum.TryParse<Language>(device.LanguageCode, ignoreCase: true, out var language)
            && (language != Language.Ko || Fonts.KoreanMissing is null)
        )
            world.Texts.Language = language;
        world.Add(new ConsoleScreenManager(cloud ?? CloudChoice.CloudOf(device), settings));
        return world;
    }

    static World OpenStage(Device device, bool wide, int width, int height)
    {
        var world = new World(
            device,
            new Pictures(Cast.Pictures.Draw),
            TextRules.Open(),
            new Sounds(Path.Combine(AppContext.BaseDirectory, "assets"))
        );
        world.Stage.Wide = wide;
        world.Stage.Resize(width, height);
        world.Add(new Figures(device.Cache is { } folder ? Path.Combine(folder, "figures") : null));
        return world;
    }
}
