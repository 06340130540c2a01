using SkiaSharp;

namespace Ferrowick;

/// <summary>Two columns, side by side or one over the other: how the game behaves, and where one can go from here.</summary>
public sealed partial class OptionsScreenManager
{
    const float Gap = 14;
    const float ColumnTop = 76;
    const float ColumnHeight = 776;
    const float BetweenColumns = 44;
    const float HeadingHeight = 46;
    const float SegmentHeight = 84;
    const float CardsTop = 254;
    const float ButtonsTop = 668;
    const float ButtonHeight = 108;
    const float HourglassDegreesPerSecond = 180;

    static readonly SKColor Rule = new(0xE3, 0xCB, 0x98);

    // Each in its own language, so that a player who cannot read the current one still finds his
    static readonly (SystemLanguage Language, string Name)[] languages =
    [
        (SystemLanguage.English, "English"),
        (SystemLanguage.Portuguese, "Português"),
        (SystemLanguage.Spanish, "Español"),
        (SystemLanguage.Korean, "한국어"),
    ];

    readonly Segment[] langButtons;
    readonly PushButton saveButton;
    readonly Image saveIcon;

    static float Across => Wide ? 1684 : 1020;
    static float Down => Wide ? 930 : 1776;
    static float Column => Wide ? 760 : 900;
    static float Third => (Column - 2 * Gap) / 3;
    static float Quarter => (Column - 3 * Gap) / 4;

    OptionsScreenManager()
        : base("OptionsScreen", "options", Across, Down)
    {
        langButtons = [.. languages.Select(LanguageButton)];
        saveButton = ActionButton(0, "Save", "green", "Icons/cloud-save", "save", CloudSave);
        saveIcon = (Image)saveButton.Find("Icon")!;
        var settings = new Place(Margin, ColumnTop, Column, ColumnHeight);
        var errands = settings;
        if (Wide)
            errands = errands with { X = Margin + Column + BetweenColumns };
        else
            settings = settings with { Y = ColumnTop + ColumnHeight + BetweenColumns + 6 };
        Content =
        [
            new SceneObject("Settings") { Place = settings, Children = Settings() },
            new SceneObject("Errands") { Place = errands, Children = Errands() },
            new Plain("Line", Rule)
            {
                Place = Wide
                    ? new(Margin + Column + BetweenColumns / 2 - 2, ColumnTop + 8, 4, ColumnHeight - 16)
                    : new(Margin, ColumnTop + ColumnHeight + BetweenColumns / 2, Column, 4),
            },
            new Text("Version", Type.Remark with { Align = Align.Centre })
            {
                Value = $"Ferrowick {World.Current.Device.Version}",
                Place = new(0, Down - (Wide ? 72 : 84), Across, 36),
            },
        ];
    }

    SceneObject[] Settings() =>
        [
            .. Heading("language", "Icons/globe", 0),
            .. langButtons,
            .. Heading("layout", "Icons/screen-layout", 170),
            LayoutButton(2, "Landscape", "layout_wide", wide: true),
            LayoutButton(3, "Portrait", "layout_tall", wide: false),
            new SwitchCard("BGM", "music", "Bard", "Icons/note", new(0x8E, 0x55, 0xC9), SwitchPlace(0), Hub.bgmState, ToogleBGM),
            new SwitchCard("SFX", "sounds", "Dwarf", "Icons/speaker", new(0xFF, 0xC8, 0x3D), SwitchPlace(1), Hub.sfxState, ToogleSFX),
            new SwitchCard(
                "EFFECTS",
                "effects",
                "Dozing witch",
                "Icons/sparkles",
                new(0x2F, 0xA7, 0x9B),
                SwitchPlace(2),
                Hub.effectsState,
                ToogleEffects
            ),
            saveButton,
            ActionButton(1, "Sleep", "brown", "Icons/moon", "sleep", EnterSleepMode),
            ActionButton(2, "Credits", "brown", "Icons/book", "credits", CreditScreenManager.Show),
        ];

    static Place SwitchPlace(int column) => new(column * (Third + Gap), CardsTop, Third, ButtonsTop - CardsTop - 16);

    static SceneObject[] Heading(string key, string icon, float y) =>
        [
            new Image("HeadingIcon", icon) { Place = new(0, y, HeadingHeight, HeadingHeight) },
            new Text("Heading", Type.Heading with { Size = 34 }) { Key = key, Place = new(HeadingHeight + 12, y, 300, HeadingHeight) },
        ];

    Segment LanguageButton((SystemLanguage Language, string Name) choice, int column) =>
        new($"{choice.Language}", choice.Name)
        {
            Place = new(column * (Quarter + Gap), HeadingHeight + 8, Quarter, SegmentHeight),
            Letters = 31,
            Pressed = () => SetLanguage(choice.Language),
        };

    Segment LayoutButton(int column, string name, string key, bool wide) =>
        new(name)
        {
            Key = key,
            Letters = 31,
            Chosen = Wide == wide,
            Place = new(column * (Quarter + Gap), HeadingHeight + 8 + SegmentHeight + Gap, Quarter, SegmentHeight),
            Pressed = () => Select(wide),
        };

    /// <summary>The icon keeps its place whatever the word's length, because the language changes while this screen is open.</summary>
    static PushButton ActionButton(int column, string name, string colour, string icon, string key, Action pressed)
    {
        const float side = 50;
        const float left = 22;
        var button = new PushButton(name, colour, Type.Button, key)
        {
            Place = new(column * (Third + Gap), ButtonsTop, Third, ButtonHeight),
            Pressed = pressed,
        };
        button.label.Place = new(left + side, 6, Third - 2 * left - side + 6, ButtonHeight - 22);
        button.Add(new Image("Icon", icon) { Place = new(left, (ButtonHeight - side) / 2 - 5, side, side) });
        return button;
    }

    protected override void OnFrame()
    {
        var current = Array.FindIndex(languages, choice => choice.Language == Hub.language);
        for (var i = 0; i < langButtons.Length; i++)
            langButtons[i].Chosen = i == Math.Max(0, current);

        var waits = ShowsSavingIndicator;
        saveButton.Face = waits ? "grey" : "green";
        saveIcon.Picture = waits ? "Icons/hourglass" : "Icons/cloud-save";
        saveIcon.Turn = waits ? saveIcon.Turn - HourglassDegreesPerSecond * World.Current.Real.Delta : 0;
    }
}
