namespace Ferrowick;

/// <summary>Something for coins or for a video, with what there is to say about it now.</summary>
sealed class Ware : Image
{
    readonly Text note;
    readonly Image icon,
        alert;
    readonly Text title;
    readonly Button button;
    readonly Func<(string Note, bool Ready)> look;
    readonly int price;

    Ware(string name, string icon, string key, Button button, Func<(string, bool)> look, int price = 0)
        : base(name, "Kit/row")
    {
        this.button = button;
        this.look = look;
        this.price = price;
        Children =
        [
            this.icon = new Image("Icon", icon),
            title = new Text("Name", Type.RowName with { Align = Align.Centre, Size = 29 }) { Key = key },
            note = new Text("Note", Type.Remark with { Align = Align.Centre, Size = 26 }),
            button,
            alert = new Image("Alert", "Kit/badge") { Active = false },
        ];
        if (name == "watch_amaterasu")
            note.Attach(new Pulse<string>(() => note.Value));
    }

    public static Ware[] All() =>
        [
            new(
                "common_chest",
                "Icons/chest-wood",
                "common_chest",
                Video("free", () => HeroChestScreenManager.Show(ChestType.Normal)),
                () => Waiting(Hub.canClaimCommonChest, Hub.timeToWatchChestText)
            ),
            new(
                "rare_chest",
                "Icons/chest-silver",
                "rare_chest",
                Price(ChestType.Rare),
                () => ("", false),
                MainBehaviour.ChestPrice(ChestType.Rare, 1)
            ),
            new(
                "legendary_chest",
                "Icons/chest-gold",
                "legendary_chest",
                Price(ChestType.Legendary),
                () => ("", false),
                MainBehaviour.ChestPrice(ChestType.Legendary, 1)
            ),
            new(
                "watch_coins",
                "Icons/coin",
                "coins_for_video",
                Video("watch", Hub.WatchToWinCoin),
                () =>
                    (
                        $"{World.Current.Texts["daily_watch"]} {Hub.MaxDailyWatch}/{MainBehaviour.VideosADay}",
                        Hub.MaxDailyWatch < MainBehaviour.VideosADay
                    )
            ),
            new(
                "watch_amaterasu",
                "Icons/skull",
                "fewer_enemies_video",
                Video("watch", () => FromDay(Hub.CutHalfEnemies)),
                () => FromDay(() => (Durations.HoursAndMinutes(Hub.watchHalfEnemiesTime), Hub.watchHalfEnemiesTime == 0))
            ),
            new(
                "watch_kage",
                "Icons/hourglass",
                "time_traveler",
                Video("call", () => FromDay(Hub.WatchToShowTraveller)),
                () => FromDay(() => Waiting(Hub.canWatchToShowTraveller, Hub.timeToWatchTravellerText))
            ),
        ];

    static IconButton Video(string key, Action press) => new("Watch", "gold", "Icons/video", key) { Clicked = press };

    static PriceButton Price(ChestType kind) => new("Buy", "Icons/coin") { Clicked = () => HeroChestScreenManager.Show(kind) };

    static (string, bool) Waiting(bool ready, string wait) =>
        ready ? (World.Current.Texts["ready"], true)
        : wait.Length == 0 ? (World.Current.Texts["checking"], false)
        : (World.Current.Texts["next_in"].Replace("value", wait), false);

    // Two of them are for who has come far

    static bool IsOpen => Lands.MaxReachedDayExpeditions[0] >= MainBehaviour.PresentsDay;
    static string Opens => $"{World.Current.Texts["unlock_skill_on_day"]} {MainBehaviour.PresentsDay}";

    static (string, bool) FromDay(Func<(string, bool)> look) => IsOpen ? look() : (Opens, false);

    static void FromDay(Action press)
    {
        if (IsOpen)
        {
            press();
            return;
        }
        MainCanvas.ShowWarning(Opens);
        Hub.Calls.Sound(Sfx.Refused);
    }

    public void Lay(Place place)
    {
        var (width, height) = (place.Width, place.Height);
        var side = Math.Min(100, height - 172);
        Place = place;
        icon.Place = new((width - side) / 2, (height - 172 - side) / 2 + 8, side, side);
        title.Place = new(10, height - 168, width - 20, 44);
        note.Place = new(10, height - 128, width - 20, 38);
        button.Place = new(13, height - 86, width - 26, 76);
        alert.Place = new(width - 30, -10, 38, 38);
    }

    public void UpdateLayout()
    {
        var (words, ready) = look();
        note.Value = words;
        alert.Active = ready;
        var isOnTimer = Name == "common_chest" || (Name == "watch_kage" && IsOpen);
        button.Interactable = ready || !isOnTimer;
        if (button is PriceButton buy)
        {
            buy.Show("", $"{price}");
            buy.Payable = Hub.gold >= price;
        }
        else
            ((IconButton)button).Face = ready || (Name == "watch_amaterasu" && IsOpen) ? "gold" : "grey";
    }
}
