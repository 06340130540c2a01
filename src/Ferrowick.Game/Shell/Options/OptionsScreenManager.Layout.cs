using SkiaSharp;

namespace Ferrowick;

/// <summary>Two columns, side by side or one over the other: how the game behaves, and where one can go from here.</summary>
public sealed partial class OptionsScreenManager
{
    const float Gap = 14;
    const float ColumnTop = 76;
    const float ColumnHeight = 776;
    const float BetweenColumns = 44;
    const float BetweenColumnsInPortrait = 50;
    const float RuleThickness = 4;
    const float RuleInset = 8;
    const float HeadingHeight = 46;
    const float HeadingIconGap = 12;
    const float SegmentsTop = HeadingHeight + SegmentsGap;
    const float SegmentsGap = 8;
    const float SegmentHeight = 84;
    const float SegmentLetterSize = 31;
    const float CardsTop = 254;
    const float GapUnderCards = 16;
    const float ButtonHeight = 108;
    const float ButtonsTop = ColumnHeight - ButtonHeight;
    const float HourglassDegreesPerSecond = 180;

    static readonly SKColor Rule = new(0xE3, 0xCB, 0x98);

    // Each in its own language, so that a player who cannot read the current one still finds his
    static readonly (SystemLanguage Language, string Name)[] languages =
    [
        (SystemLanguage.English, "English"),
        (SystemLanguage.Portuguese, "Português"),
        (SystemLanguage.Spanish, "Español"),
        (SystemLanguage.Korean, MainBehaviour.CanBeRead(SystemLanguage.Korean) ? "한국어" : "Korean"),
    ];

    readonly Segment[] langButtons;
    readonly PushButton saveButton;
    readonly Image saveIcon;

    static float Across => Wide ? 1684 : 1020;
    static float Down => Wide ? 930 : 1776;
    static float Column => Wide ? 760 : 900;
    static float VersionFromFoot => Wide ? 72 : 84;
    static float Third => Arrangement.Share(Column, 3, Gap);

    OptionsScreenManager()
        : base("OptionsScreen", "options", Across, Down)
    {
        langButtons = [.. languages.Select(LanguageButton)];
        saveButton = ActionButton("Save", "green", "Icons/cloud-save", "save", CloudSave);
        saveIcon = (Image)saveButton.Find("Icon")!;
        var settings = new Place(Margin, ColumnTop, Column, ColumnHeight);
        var errands = settings;
        if (Wide)
            errands = errands with { X = Margin + Column + BetweenColumns };
        else
            settings = settings with { Y = ColumnTop + ColumnHeight + BetweenColumnsInPortrait };
        Content =
        [
            new SceneObject("Settings") { Place = settings, Children = Settings() },
            new SceneObject("Errands") { Place = errands, Children = Errands() },
            new Plain("Line", Rule)
            {
                Place = Wide
                    ? new(
                        Margin + Column + (BetweenColumns - RuleThickness) / 2,
                        ColumnTop + RuleInset,
                        RuleThickness,
                        ColumnHeight - 2 * RuleInset
                    )
                    : new(Margin, ColumnTop + ColumnHeight + BetweenColumns / 2, Column, RuleThickness),
            },
            new Text("Version", Lettering.Remark with { Align = Align.Centre })
            {
                Value = $"Ferrowick {World.Current.Device.Version}",
                Place = new(0, Down - VersionFromFoot, Across, 36),
            },
        ];
    }

    SceneObject[] Settings() =>
        [
            .. Heading("language", "Icons/globe", 0),
            SharedRow("Languages", new(0, SegmentsTop, Column, SegmentHeight), langButtons),
            .. Heading("layout", "Icons/screen-layout", 170),
            SharedRow(
                "Layouts",
                new((Column + Gap) / 2, SegmentsTop + SegmentHeight + Gap, (Column - Gap) / 2, SegmentHeight),
                LayoutButton("Landscape", "layout_wide", wide: true),
                LayoutButton("Portrait", "layout_tall", wide: false)
            ),
            SharedRow(
                "Switches",
                new(0, CardsTop, Column, ButtonsTop - CardsTop - GapUnderCards),
                new SwitchCard("BGM", "music", "Bard", "Icons/note", new(0x8E, 0x55, 0xC9), Third, Hub.bgmState, ToogleBGM),
                new SwitchCard("SFX", "sounds", "Dwarf", "Icons/speaker", new(0xFF, 0xC8, 0x3D), Third, Hub.sfxState, ToogleSFX),
                new SwitchCard(
                    "EFFECTS",
                    "effects",
                    "Dozing witch",
                    "Icons/sparkles",
                    new(0x2F, 0xA7, 0x9B),
                    Third,
                    Hub.effectsState,
                    ToogleEffects
                )
            ),
            SharedRow(
                "Actions",
                new(0, ButtonsTop, Column, ButtonHeight),
                saveButton,
                ActionButton("Sleep", "brown", "Icons/moon", "sleep", EnterSleepMode),
                ActionButton("Credits", "brown", "Icons/book", "credits", CreditScreenManager.Show)
            ),
        ];

    static Row SharedRow(string name, Place place, params SceneObject[] parts) =>
        new(name)
        {
            Shares = true,
            Gap = Gap,
            Place = place,
            Children = parts,
        };

    static SceneObject[] Heading(string key, string icon, float y) =>
        [
            new Image("HeadingIcon", icon) { Place = new(0, y, HeadingHeight, HeadingHeight) },
            new Text("Heading", Lettering.Heading with { Size = 34 })
            {
                Key = key,
                Place = new(HeadingHeight + HeadingIconGap, y, 300, HeadingHeight),
            },
        ];

    Segment LanguageButton((SystemLanguage Language, string Name) choice) =>
        new($"{choice.Language}", choice.Name) { LetterSize = SegmentLetterSize, Does = () => SetLanguage(choice.Language) };

    Segment LayoutButton(string name, string key, bool wide) =>
        new(name)
        {
            Key = key,
            LetterSize = SegmentLetterSize,
            Chosen = Wide == wide,
            Does = () => Select(wide),
        };

    /// <summary>The icon keeps its place whatever the word's length, because the language changes while this screen is open.</summary>
    static PushButton ActionButton(string name, string colour, string icon, string key, Action pressed)
    {
        const float side = 50;
        const float left = 22;
        const float textRight = 16;
        const float textTop = 6;

        // The lower edge of a button is its shadow, so what is on it stands above the middle.
        const float lift = 5;
        var button = new PushButton(name, colour, Lettering.Button, key) { Does = pressed };
        button.label.Place = Place.Inside(left + side, textTop, textRight, textTop + 2 * lift);
        button.Add(new Image("Icon", icon) { Place = new(left, (ButtonHeight - side) / 2 - lift, side, side) });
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
