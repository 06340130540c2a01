namespace Ferrowick;

public sealed partial class OptionsScreenManager
{
    const float Line = 96;

    // Each in its own language, so that whoever is lost in another finds home
    static readonly (SystemLanguage Language, string Name)[] languages =
    [
        (SystemLanguage.English, "English"),
        (SystemLanguage.Portuguese, "Português"),
        (SystemLanguage.Spanish, "Español"),
        (SystemLanguage.Korean, "한국어"),
    ];

    readonly Segment[] langButtons;

    OptionsScreenManager()
        : base("OptionsScreen", "options", 888, 900)
    {
        const float inner = 888 - 2 * Margin,
            gap = 16,
            quarter = (inner - 3 * gap) / 4,
            third = (inner - 2 * gap) / 3;
        langButtons =
        [
            .. languages.Select(
                (it, i) =>
                    new Segment($"{it.Language}", it.Name)
                    {
                        Place = new(Margin + i * (quarter + gap), 124, quarter, 84),
                        Letters = 33,
                        Pressed = () => SetLanguage(it.Language),
                    }
            ),
        ];
        Content =
        [
            new Image("Globe", "Icons/globe") { Place = new(Margin, 70, 44, 44) },
            new Text("Language", Type.Heading with { Size = 36 }) { Key = "language", Place = new(Margin + 58, 68, 500, 48) },
            .. langButtons,
            new Text("Layout", Type.Heading with { Size = 36 }) { Key = "layout", Place = new(Margin, 238, 340, 84) },
            new Segment("Landscape")
            {
                Key = "layout_wide",
                Letters = 33,
                Chosen = Wide,
                Place = new(Margin + 2 * (quarter + gap), 238, quarter, 84),
                Pressed = () => Select(wide: true),
            },
            new Segment("Portrait")
            {
                Key = "layout_tall",
                Letters = 33,
                Chosen = !Wide,
                Place = new(Margin + 3 * (quarter + gap), 238, quarter, 84),
                Pressed = () => Select(wide: false),
            },
            new Plain("Line", new(0xE3, 0xCB, 0x98)) { Place = new(Margin, 348, inner, 4) },
            .. Switch("BGM", 0, "music", "bgm", Hub.bgmState, ToogleBGM),
            .. Switch("SFX", 1, "sounds", "sfx", Hub.sfxState, ToogleSFX),
            .. Switch("EFFECTS", 2, "effects", "effects", Hub.effectsState, ToogleEffects),
            new PushButton("Save", "green", Type.Main, "save") { Place = new(Margin, 680, third, 108), Pressed = CloudSave },
            new PushButton("Sleep", "brown", Type.Main, "sleep")
            {
                Place = new(Margin + third + gap, 680, third, 108),
                Pressed = EnterSleepMode,
            },
            new PushButton("Credits", "brown", Type.Main, "credits")
            {
                Place = new(Margin + 2 * (third + gap), 680, third, 108),
                Pressed = CreditScreenManager.Show,
            },
            new Text("Version", Type.Remark with { Align = Align.Centre })
            {
                Value = $"Ferrowick {World.Current.Device.Version}",
                Place = new(Margin, 804, inner, 36),
            },
        ];
    }

    /// <summary>A switch with its name, and below it what the player has now.</summary>
    static SceneObject[] Switch(string name, int line, string title, string keys, bool on, Action<bool> changed)
    {
        var y = 372 + line * Line;
        var note = new Text($"{name}Text", Type.Remark with { Size = 27 }) { Key = Key(on), Place = new(Margin, y + 42, 600, 38) };
        return
        [
            new Text($"{name}Title", Type.Heading with { Size = 36 }) { Key = title, Place = new(Margin, y, 600, 46) },
            note,
            new Toggle($"{name}Btn", "Kit/toggle-off", "Kit/toggle-on")
            {
                On = on,
                Place = new(888 - Margin - 124, y + 6, 124, 70),
                Changed = now =>
                {
                    note.Key = Key(now);
                    changed(now);
                },
            },
        ];
        string Key(bool on) => on ? $"{keys}_on" : $"{keys}_off";
    }

    protected override void OnFrame()
    {
        var now = Array.FindIndex(languages, it => it.Language == Hub.language);
        for (var i = 0; i < langButtons.Length; i++)
            langButtons[i].Chosen = i == Math.Max(0, now);
    }
}
