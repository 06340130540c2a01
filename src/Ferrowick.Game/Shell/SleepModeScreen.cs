using SkiaSharp;

namespace Ferrowick;

/// <summary>
/// A dark screen for the night: the town works on, but nothing of it is drawn or moves, and the computer rests. A tap wakes it.
/// </summary>
public sealed class SleepModeScreen : Single<SleepModeScreen>
{
    /// <summary>All that is shown lies in a square that fits both layouts.</summary>
    const float Side = 1080;
    const float Margin = 40;
    const float MoonSide = 100;
    const float NumbersHeight = 70;
    const float NumberLeft = 76;
    const float SumWidth = 320;
    const float BatteryWidth = 210;
    const float SignSide = 104;
    const float IconOpacity = 0.85f;

    static readonly SKColor Night = new(0x0A, 0x08, 0x12),
        Pale = Lettering.Lilac,
        Dim = new(0x86, 0x75, 0xB0),
        Shade = new(0x2A, 0x20, 0x42);
    static readonly TextStyle Clock = new(270, Pale),
        Day = new(54, Dim, Weight.SemiBold),
        Number = new(50, Pale, Align: Align.Left),
        Note = new(32, Dim, Weight.SemiBold);

    readonly Text curTime,
        curDay,
        curTears,
        curRubies,
        curBattery;
    readonly SceneObject tears,
        battery,
        dialogueIcon,
        rubiIcon,
        atkIcon;

    public static void Show()
    {
        if (instance is { })
            return;
        Hub.Sleeping = true;
        MainCanvas.instance!.Rest(true);
        MainCanvas.instance.Add(new SleepModeScreen());
    }

    public static void Hide()
    {
        if (instance is not { } screen)
            return;
        Hub.Sleeping = false;
        MainCanvas.instance!.Rest(false);
        screen.Destroy();
        // With the copy other players hear how far he has come, unless this game only lags behind the cloud's.
        SaveGameManager.instance?.Save(uploadToCloud: true, forceUpload: true);
    }

    SleepModeScreen()
        : base("SleepModeScreen")
    {
        Place = Place.Fill;
        Layer = Layer.Front;
        Order = Orders.Sleep;
        Catches = true;
        SecondsToSee = 1;
        Attach(new HotkeyController(Key.Escape, TriggerCondition.NONE, Hide));
        Children =
        [
            new Plain("Night", Night) { Place = Place.Fill },
            new SceneObject("Middle")
            {
                Place = Place.At(0.5f, 0.5f, Side, Side),
                Children =
                [
                    new Image("Moon", "Icons/moon") { Place = new((Side - MoonSide) / 2, 116, MoonSide, MoonSide), Opacity = IconOpacity },
                    curTime = new Text("CurTime", Clock) { Place = TextLine(top: 240, height: 280) },
                    curDay = new Text("CurDay", Day) { Place = TextLine(top: 520, height: 80) },
                    new Row("Numbers")
                    {
                        Place = new(0, 664, Side, NumbersHeight),
                        Align = Align.Centre,
                        Gap = 40,
                        Children =
                        [
                            tears = Line("tear", SumWidth, curTears = new Text("CurTears", Number)),
                            Line("ruby", SumWidth, curRubies = new Text("CurRubies", Number)),
                            battery = Line("battery", BatteryWidth, curBattery = new Text("CurBattery", Number)),
                        ],
                    },
                    new Row("Signs")
                    {
                        Place = new(0, 798, Side, SignSide),
                        Align = Align.Centre,
                        Gap = 26,
                        Children = [dialogueIcon = Sign("speech", ""), rubiIcon = Sign("ruby", "×2"), atkIcon = Sign("sword", "×2")],
                    },
                    new Text("Note", Note) { Key = "sleep_note", Place = TextLine(top: 960, height: 60) },
                ],
            },
        ];
    }

    static Place TextLine(float top, float height) => new(Margin, top, Side - 2 * Margin, height);

    static SceneObject Line(string icon, float width, Text text)
    {
        text.Place = new(NumberLeft, 0, width - NumberLeft, NumbersHeight);
        return new(icon)
        {
            Place = new(0, 0, width, NumbersHeight),
            Children = [new Image("Icon", "Icons/" + icon) { Place = new(0, 2, 64, 64), Opacity = IconOpacity }, text],
        };
    }

    static SceneObject Sign(string icon, string times) =>
        new(icon)
        {
            Place = new(0, 0, SignSide, SignSide),
            Children =
            [
                new Pill("Face", Shade) { Place = Place.Fill },
                new Image("Icon", "Icons/" + icon) { Place = Place.Inside(26), Opacity = IconOpacity },
                new Text("Times", Lettering.Label with { Colour = Lettering.Gold }) { Value = times, Place = new(56, 68, 56, 40) },
            ],
        };

    protected override void OnCreated() => Start(Refresh());

    IEnumerator<Wait> Refresh()
    {
        while (true)
        {
            Write();
            yield return Wait.RealSeconds(1);
        }
    }

    void Write()
    {
        var device = World.Current.Device;
        curTime.Value = $"{device.Now():HH:mm}";
        curDay.Value = $"{World.Current.Texts["day"]} {Battle.Day}";
        curTears.Value = "+" + MainBehaviour.FormatNumber(Hub.TearsOfRebirth, true, true);
        curRubies.Value = MainBehaviour.FormatNumber(Hub.rubiesCount, true, true);
        var charge = device.Battery();
        curBattery.Value = $"{Math.Clamp(charge, 0, 100)}%";
        battery.Active = charge >= 0;
        tears.Active = Hub.unlockedRebirthMenu;
        dialogueIcon.Active = DialogueScreenManager.instance != null;
        rubiIcon.Active = Hub.doubleRubyTime > 0;
        atkIcon.Active = Hub.doubleAttackTime > 0;
    }

    protected override void OnReleased(bool inside)
    {
        Hide();
        MainCanvas.instance!.OutlastDoubleClick();
    }
}
