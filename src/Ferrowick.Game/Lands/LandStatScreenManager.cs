namespace Ferrowick;

/// <summary>One land of the map: what it gives, how far it is conquered, and the next step for horns. Of a land that nobody has reached a video tells.</summary>
public sealed class LandStatScreenManager : Popup<LandStatScreenManager>
{
    const float Across = 888,
        Inner = Across - 2 * Margin,
        Gap = 14,
        Step = (Inner - 7 * Gap) / LandUpgrade.Steps;
    const int Reveals = 3; // a day

    readonly LandItem reference;
    readonly Image conquestedIcon;
    readonly Text bonusDesc,
        levelText,
        totalConquested;
    readonly Image[] steps,
        flags;
    readonly PriceButton buyButton;
    readonly PushButton revealButton,
        doneButton;
    bool revealed;
    int shown = -1;

    LandUpgrade Land => reference.land;

    public static void Show(LandItem land)
    {
        Hub.Calls.Sound(Sfx.Press);
        if (instance is not null || LandScreenManager.instance is not { closing: false } map)
            return;
        map.Focus(land);
        Open(new LandStatScreenManager(land));
    }

    LandStatScreenManager(LandItem land)
        : base("LandStatScreenManager", "", Across, 690)
    {
        reference = land;
        title.Parent!.Active = true;
        title.Key = null;
        Content =
        [
            new Image("Bonus", "Kit/panel-inset")
            {
                Place = new(Margin, 84, Inner, 200),
                Children =
                [
                    conquestedIcon = new Image("ConquestedIcon", Land.upgradeImgPath) { Place = new(30, 26, 148, 148) },
                    bonusDesc = new Text("BonusDesc", Type.Body with { Size = 33, Align = Align.Left, Wrap = true })
                    {
                        Place = new(204, 20, Inner - 232, 160),
                    },
                ],
            },
            levelText = new Text("LevelText", Type.Heading) { Place = new(Margin + 6, 302, 300, 44) },
            totalConquested = new Text("TotalConquested", Type.Heading with { Align = Align.Right })
            {
                Place = new(Across - Margin - 306, 302, 300, 44),
            },
            .. steps = [
                .. Enumerable
                    .Range(0, LandUpgrade.Steps)
                    .Select(i => new Image($"Step{i}", "Kit/cell-locked") { Place = new(Margin + i * (Step + Gap), 356, Step, 100) }),
            ],
            buyButton = new PriceButton("Buy", "Icons/horn") { Place = new(Margin + 134, 496, Inner - 268, 122), Clicked = Reconquest },
            revealButton = new PushButton("Reveal", "gold", Type.Main)
            {
                Place = new(Margin + 74, 496, Inner - 148, 122),
                Clicked = RevealOnce,
                Children = [new Image("Video", "Icons/video") { Place = new(28, 24, 66, 66) }],
            },
            doneButton = new PushButton("Done", "green", Type.Main, "ok")
            {
                Place = new(Margin + 134, 496, Inner - 268, 122),
                Clicked = Close,
            },
        ];
        revealButton.label.Place = new(104, 16, -124, -32) { Anchors = new(0, 0, 1, 1) };
        flags = [.. steps.Select(step => step.Add(new Image("Flag", "Icons/flag") { Place = new((Step - 64) / 2, 14, 64, 64) }))];
        Build();
    }

    protected override void OnFrame()
    {
        buyButton.Payable = Hub.CanPayNextStep(Land);
        for (var i = 0; i < flags.Length; i++)
            if (flags[i].Scale.X is < 1 and var grown)
                flags[i].Scale = new(Math.Min(1, grown + 4 * World.Current.Real.Delta));
    }

    void Build()
    {
        var n = Hub.LandSteps(Land);
        var reached = Hub.IsReached(Land);
        var done = Hub.IsConquered(Land);
        title.Value = Local(
            Land.IsExpeditionLandUpgrade ? $"Territorios/{Land.upgradeName}_expedition"
            : done ? "land_conquered"
            : reached ? "land_contested"
            : "land_unknown"
        );
        conquestedIcon.Picture = reached || revealed ? Land.upgradeImgPath : "Art/land-unknown";
        bonusDesc.Value = reached || revealed ? Bonus(revealed ? LandUpgrade.Steps : n) : Local("land_unknown_desc");
        levelText.Value = $"{Local("nv")} {n}";
        totalConquested.Value = done
            ? $"<color=#53800F>{n}/{LandUpgrade.Steps}</color>"
            : $"{n}<color=#9C6854>/{LandUpgrade.Steps}</color>";
        buyButton.Show(Local("land_step"), $"{Hub.LandStepPrice(Land)}");
        buyButton.Active = reached && !done;
        revealButton.Active = !reached && !revealed;
        doneButton.Active = done || revealed;
        revealButton.label.Value = $"{Local("land_reveal")} {Hub.maxDailyRevealWatch}/{Reveals}";
        for (var i = 0; i < steps.Length; i++)
        {
            steps[i].Picture = i < n ? "Kit/cell-done" : "Kit/cell-locked";
            flags[i].Active = i < n;
            if (shown >= 0 && i >= shown && i < n)
                flags[i].Scale = new(0.1f);
        }
        shown = n;
    }

    string Bonus(int steps) =>
        Local("Territorios/" + Land.upgradeName).Replace("value", Land.ValueAt(steps).ToString(World.Current.Texts.Culture));

    static string Local(string key) => World.Current.Texts[key];

    void Reconquest()
    {
        if (!Hub.Reconquest(Land))
            return;
        Hub.Calls.Sound("quando_clica_botao_evolve_construcao_e_heroi");
        reference.Build();
        Build();
        if (!Hub.IsConquered(Land))
            return;
        Hub.Calls.Sound("quando_cai_um_personagem_de_uma_construcao_opcao1");
        board.Add(new Burst("Conquered", 22, 520, 1.1f, 500, 48, "Icons/flag", "Icons/star") { Place = new(Across / 2, 300, 0, 0) });
        LandScreenManager.instance?.Reach();
        if (Hub.KingdomIsWhole)
            LandScreenManager.Congratulate();
    }

    void RevealOnce()
    {
        if (Hub.maxDailyRevealWatch >= Reveals)
        {
            Hub.Refuse("daily_watch_limit");
            return;
        }
        Videos.ShowAd(watched =>
        {
            if (!watched)
                return;
            Hub.maxDailyRevealWatch++;
            revealed = true;
            if (Running)
                Build();
        });
    }
}
