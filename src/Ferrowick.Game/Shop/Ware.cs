/*
 * Makes the cards for the chests and the video presents, all of one type. What differs is handed
 * to the private constructor: a button with its action, and a redraw function that turns the state
 * in Hub into what the card shows. The page takes the cards from All, gives each its place with
 * Arrange, and then refreshes them through UpdateLayout. The video cards are drawn by ShowVideo,
 * some of them through ShowWait, while the priced chests update their own button.
 */
namespace Ferrowick;

/// <summary>A card on the shop's first page: a chest for coins, or a present for a video.</summary>
sealed class Ware : Image
{
    const float LargestIcon = 100;
    const float IconDrop = 8;
    const float TextInset = 10;
    const float ButtonInset = 13;

    /// <summary>The room below the icon for the name, the note and the button.</summary>
    const float FootHeight = 172;

    static readonly TextStyle NoteStyle = Lettering.Remark with { Align = Align.Centre, Size = 26 };
    /// <summary>
    /// Must stay below NoteStyle, because static fields are initialized in the order of the text.
    /// </summary>
    static readonly TextStyle ReadyStyle = NoteStyle with { Weight = Weight.ExtraBold, Colour = Lettering.Better };

    readonly Image icon;
    readonly Text title;
    readonly Text note;
    readonly Button button;
    readonly Image alert;
    readonly Action<Ware> redraw;

    Ware(string name, string icon, string key, Button button, Action<Ware> redraw)
        : base(name, "Kit/row")
    {
        this.button = button;
        this.redraw = redraw;
        Children =
        [
            this.icon = new Image("Icon", icon),
            title = new Text("Name", Lettering.RowName with { Align = Align.Centre, Size = 29 }) { Key = key },
            note = new Text("Note", NoteStyle),
            button,
            alert = new CornerBadge(),
        ];
    }

    static Texts Texts => World.Current.Texts;

    // Fewer enemies and the traveller can be had only from a certain day on.
    static bool LatePresentsAreOpen => Lands.MaxReachedDayExpeditions[0] >= MainBehaviour.PresentsDay;
    static string OpeningDay => $"{Texts["unlock_skill_on_day"]} {MainBehaviour.PresentsDay}";

    /// <summary>
    /// The order is that of the page. In portrait it splits after the third card, which puts the
    /// chests on the upper line and the video presents on the lower one.
    /// </summary>
    public static Ware[] All() =>
        [
            FreeChest(),
            Chest(ChestType.Rare, "rare_chest", "Icons/chest-silver"),
            Chest(ChestType.Legendary, "legendary_chest", "Icons/chest-gold"),
            Coins(),
            FewerEnemies(),
            Traveller(),
        ];

    static Ware FreeChest() =>
        new(
            "common_chest",
            "Icons/chest-wood",
            "common_chest",
            VideoButton("free", () => HeroChestScreenManager.Show(ChestType.Normal)),
            ware => ware.ShowWait(Hub.canClaimCommonChest, Hub.timeToWatchChestText)
        );

    static Ware Chest(ChestType kind, string name, string icon)
    {
        // Read once, when the card is built, and captured by ShowPrice, so the label and the test
        // against the gold use the same number.
        var price = MainBehaviour.ChestPrice(kind, 1);
        var buy = new PriceButton("Buy", "Icons/coin") { Clicked = () => HeroChestScreenManager.Show(kind) };
        return new(name, icon, name, buy, ShowPrice);

        void ShowPrice(Ware _)
        {
            buy.Show("", $"{price}");
            buy.Payable = Hub.gold >= price;
        }
    }

    static Ware Coins()
    {
        return new("watch_coins", "Icons/coin", "coins_for_video", VideoButton("watch", Hub.WatchToWinCoin), ShowCount);

        static void ShowCount(Ware ware)
        {
            // When the day's videos are used up, the button turns grey and the alert goes, but the
            // count stays in view.
            var hasVideosLeft = Hub.MaxDailyWatch < MainBehaviour.VideosADay;
            var count = $"{Texts["daily_watch"]} {Hub.MaxDailyWatch}/{MainBehaviour.VideosADay}";
            ware.ShowVideo(count, isAvailable: hasVideosLeft, hasAlert: hasVideosLeft);
        }
    }

    static Ware FewerEnemies()
    {
        var card = LatePresent("watch_amaterasu", "Icons/skull", "fewer_enemies_video", "watch", Hub.CutHalfEnemies, ShowBoost);
        // Takes a function and not the words themselves, because each redraw can change them.
        card.note.Attach(new Pulse<string>(() => card.note.Value));
        return card;

        static void ShowBoost(Ware ware)
        {
            var isRunning = Hub.watchHalfEnemiesTime > 0;
            var words = isRunning ? Durations.HoursAndMinutes(Hub.watchHalfEnemiesTime) : Texts["ready"];
            // Stays available while the boost runs, since another video can add an hour.
            // CutHalfEnemies itself refuses when more than three of the four hours are left.
            ware.ShowVideo(words, isAvailable: true, hasAlert: !isRunning);
            ware.note.Style = isRunning ? NoteStyle : ReadyStyle;
        }
    }

    static Ware Traveller() =>
        LatePresent(
            "watch_kage",
            "Icons/hourglass",
            "time_traveler",
            "call",
            Hub.WatchToShowTraveller,
            ware => ware.ShowWait(Hub.canWatchToShowTraveller, Hub.timeToWatchTravellerText)
        );

    /// <summary>A present whose card and button only tell its opening day until that day is reached.</summary>
    static Ware LatePresent(string name, string icon, string key, string buttonKey, Action watch, Action<Ware> redraw)
    {
        // Wraps both the action and the redraw in a test of the day. Each tests anew, so the card
        // opens without being rebuilt.
        return new(name, icon, key, VideoButton(buttonKey, Press), Redraw);

        void Press()
        {
            if (LatePresentsAreOpen)
            {
                watch();
                return;
            }
            // The button is grey by now but still answers a press, with the opening day.
            MainCanvas.ShowWarning(OpeningDay);
            Hub.Calls.Sound(Sfx.Refused);
        }

        void Redraw(Ware ware)
        {
            if (LatePresentsAreOpen)
                redraw(ware);
            else
                ware.ShowVideo(OpeningDay, isAvailable: false, hasAlert: false);
        }
    }

    static IconButton VideoButton(string key, Action press) => new("Watch", "gold", "Icons/video", key) { Clicked = press };

    public void Arrange(Place place)
    {
        var iconRoom = place.Height - FootHeight;
        // The place must be taller than FootHeight, or the side is not positive. At a height of
        // 300 the icon room is 128, so the side is 100 and the top (128 - 100) / 2 + 8 = 22; at
        // 252 the icon shrinks to 80.
        var side = Math.Min(LargestIcon, iconRoom);
        var textWidth = place.Width - 2 * TextInset;
        Place = place;
        icon.Place = Place.At(0.5f, 0, side, side, 0, (iconRoom - side) / 2 + IconDrop);
        // These offsets count up from the bottom edge. The title reaches 124 + 44 = 168, just
        // within the 172 of FootHeight, so change them together.
        title.Place = Place.At(0.5f, 1, textWidth, 44, 0, -124);
        note.Place = Place.At(0.5f, 1, textWidth, 38, 0, -90);
        button.Place = Place.At(0.5f, 1, place.Width - 2 * ButtonInset, 76, 0, -10);
    }

    public void UpdateLayout() => redraw(this);

    /// <summary>
    /// For cards built with VideoButton: the cast below throws for a button that is no IconButton.
    /// It changes the button's face, but not whether it takes a press.
    /// </summary>
    void ShowVideo(string words, bool isAvailable, bool hasAlert)
    {
        note.Value = words;
        alert.Active = hasAlert;
        ((IconButton)button).Face = isAvailable ? "gold" : "grey";
    }

    /// <summary>Shows a present that comes every few hours. Its button takes no press while it waits.</summary>
    /// <param name="wait">empty until the trusted time has come</param>
    void ShowWait(bool isReady, string wait)
    {
        // The order matters: isReady decides first, so the wait is not looked at when the present
        // can be had.
        var words =
            isReady ? Texts["ready"]
            : wait.Length == 0 ? Texts["checking"]
            : Translate("next_in", wait);
        ShowVideo(words, isAvailable: isReady, hasAlert: isReady);
        // Set in both directions, because the style of the last redraw would otherwise remain.
        note.Style = isReady ? ReadyStyle : NoteStyle;
        button.Interactable = isReady;
    }
}
