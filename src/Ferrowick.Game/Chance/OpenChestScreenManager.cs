namespace Ferrowick;

/// <summary>
/// Shows hero chests opening, one after another. All their heroes are drawn and granted before the first chest falls, so nothing is lost if
/// the game ends in the middle.
/// </summary>
public sealed partial class OpenChestScreenManager : Screen<OpenChestScreenManager>, ICeremony
{
    const float FallSeconds = 0.5f;
    const float FallHeight = 900;
    const float LandingSeconds = 0.45f;
    const int ThudsAtLanding = 3;
    const float SecondsBeforeCounting = 0.5f;
    const float CountingSeconds = 1;
    const float SecondsBetweenChests = 2;
    const float CardFadeSeconds = 0.12f;

    /// <summary>
    /// A reveal: its length in seconds, and the points from 0 to 1 at which the lid flies, the hero stands and his card is shown. The
    /// rarest take longer and cannot be skipped.
    /// </summary>
    sealed record Reveal(float Length, float Lid, float Stands, float Card, string Sound)
    {
        public bool Skips { get; init; } = true;

        /// <summary>From here on a tap ends the reveal and fills the bar at once.</summary>
        public float Read => Stands + 0.1f;
    }

    /// <summary>By rarity.</summary>
    static readonly Reveal[] reveals =
    [
        new(2.0f, 0.1794f, 0.5384f, 0.56f, "common_chest"),
        new(2.6f, 0.3076f, 0.6666f, 0.69f, "rare_chest"),
        new(3.2f, 0.4130f, 0.7173f, 0.74f, "super_rare_chest"),
        new(4.4f, 0.55f, 0.80f, 0.82f, "ultra_rare_chest") { Skips = false },
        new(5.6f, 0.62f, 0.84f, 0.86f, "legendary_chest") { Skips = false },
    ];

    readonly ChestPrize[] prizes;
    readonly ChestType chestType;
    bool tapped;

    /// <summary>The player has tapped past the end of this reveal, so the next chest does not wait.</summary>
    bool hurried;
    Routine? sliderEffect;

    /// <summary>Returns false while a chest screen or the dice table is open. The chests then stay in the hub's queue.</summary>
    public static bool Show(ChestType kind, int count)
    {
        if (instance is not null || DiceScreenManager.instance is not null)
            return false;
        HeroChestScreenManager.instance?.Close();
        if (count > 0)
            Open(new OpenChestScreenManager(kind, [.. Enumerable.Range(0, count).Select(_ => Hub.OpenChest(kind))]));
        return true;
    }

    protected override void OnFirstFrame()
    {
        // Only now are the chests paid for and out of the hub's queue, so a save cannot hold both them and their heroes.
        SaveGameManager.instance?.Save(uploadToCloud: true, forceUpload: true);
        MainMusic.instance?.UnpriorizeMusic();
        Start(OpenAll());
    }

    protected override void OnPressed(Vector2 at) => tapped = true;

    protected override void OnClosing()
    {
        if (chestType == ChestType.Normal)
            Hub.OfferAfterCommonChest();
    }

    protected override void OnDestroyed()
    {
        MainMusic.instance?.PriorizeMusic();
        Hub.CheckEnqueueChests();
    }

    /// <summary>All heroes are the player's already, so he need not watch a whole row of chests.</summary>
    protected override bool MayClose() => confirm.Active || prizes.Length > 1;

    IEnumerator<Wait> OpenAll()
    {
        for (var i = 0; i < prizes.Length; i++)
        {
            ClearStage();
            count.Value = $"{i + 1}/{prizes.Length}";
            yield return Wait.For(
                Start(Tween.Over(FallSeconds, t => stage.Shift = ToMiddle + new Vector2(0, FallHeight * (1 - Ease.In(t)))))
            );
            for (var thud = 0; thud < ThudsAtLanding; thud++)
                Hub.Calls.Sound(Sfx.Landing);
            yield return Wait.For(Start(Tween.Over(LandingSeconds, Squash)));
            tapToOpen.Active = prizes.Length == 1;
            tapped = false;
            if (prizes.Length == 1)
                yield return Wait.Until(() => tapped);
            yield return Wait.For(Start(Show(prizes[i])));
            if (closing)
                yield break;
            if (i < prizes.Length - 1 && !hurried)
                yield return Wait.RealSeconds(SecondsBetweenChests);
        }
        confirm.Active = true;
        leave.Active = false;
    }

    /// <summary>How far the stage must move for the closed chest to stand in the middle of the light.</summary>
    Vector2 ToMiddle => Wide ? new((0.5f - HeroAcross) * board.Width, ChestLift) : Vector2.Zero;

    void Light(SkiaSharp.SKColor colour, int number, float middle)
    {
        rays.Destroy();
        board.Add(rays = new Rays(colour, number) { Middle = middle, Place = Place.Fill }).Index = 0;
    }

    void ClearStage()
    {
        Light(WaitingLight, WaitingRays, 0.5f);
        info.Active = confirm.Active = person.Active = tapToOpen.Active = ribbon.Active = false;
        floor.Opacity = 0;
        // The closed lid is drawn over the chest; once it flies off it goes behind the hero.
        lid.Index = bottom.Index;
        lid.Shift = default;
        lid.Turn = 0;
        lid.Opacity = 1;
        lid.Scale = Vector2.One;
        bottom.Scale = Vector2.One;
    }

    IEnumerator<Wait> Show(ChestPrize prize)
    {
        var rarity = prize.hero.rarity;
        var reveal = reveals[(int)prize.hero.rarity];
        tapToOpen.Active = tapped = hurried = false;
        Hub.Calls.Sound(Sfx.Press);
        heroImage.Picture = prize.hero.evolutionPath;
        var rattle = new Rattle("chest_rattle");
        for (float t = 0; t < 1 && !closing; )
        {
            var before = t;
            if (t < reveal.Lid)
                rattle.Sound(t * reveal.Length, t / reveal.Lid);
            t += World.Current.Real.Delta / reveal.Length;
            if (tapped && reveal.Skips)
            {
                hurried = before >= reveal.Read;
                t = hurried ? 1 : Math.Max(t, t < reveal.Lid ? reveal.Lid : reveal.Stands);
            }
            tapped = false;
            if (before < reveal.Lid && t >= reveal.Lid)
            {
                Hub.Calls.Sound(reveal.Sound);
                Burst(rarity);
            }
            Pose(reveal, t);
            if (before < reveal.Card && t >= reveal.Card)
                Fill(prize);
            yield return Wait.Frame;
        }
        if (hurried)
        {
            sliderEffect?.Stop();
            info.CountTo(prize.had + prize.won);
        }
        else if (sliderEffect != null)
            yield return Wait.For(sliderEffect);
    }

    /// <summary>The chest trembles ever more, then the lid flies off and the hero climbs out.</summary>
    void Pose(Reveal reveal, float t)
    {
        var tension = Math.Min(1, t / reveal.Lid);
        var open = Math.Clamp((t - reveal.Lid) / (reveal.Stands - reveal.Lid), 0, 1);
        var trembling = t < reveal.Lid ? 9 * tension * MathF.Sin(t * reveal.Length * 55) : 0;
        stage.Shift = ToMiddle * (1 - Ease.Out(open)) + new Vector2(trembling, 0);
        lid.Shift = new(-260 * open, 620 * Ease.Out(open));
        lid.Turn = 70 * open;
        lid.Opacity = 1 - Ease.In(open);
        person.Active = open > 0;
        person.Scale = new(Ease.Back(Math.Min(1, 0.25f + open)));
        person.Shift = new(0, -240 * (1 - Ease.Out(open)));
        flash.Opacity = t < reveal.Lid ? 0.25f * Ease.In(tension) : 0.8f * Math.Max(0, 1 - 4 * open);
        rays.Opacity = 1;
    }

    void Burst(Rarity rarity)
    {
        const int FewestRays = 8;
        const int RaysPerRarity = 3;
        const int StarsPerRarity = 7;
        lid.Index = floor.Index + 1;
        Light(rarity.Light(), FewestRays + RaysPerRarity * (int)rarity, stage.Place.Anchors.X);
        if (rarity > Rarity.NORMAL && Hub.effectsState)
            stage.Add(
                new Burst("Stars", StarsPerRarity * (int)rarity, 520, 1.2f, 500, 56, "Icons/star", "Icons/ruby")
                {
                    Place = new(StageWidth / 2, 620, 0, 0),
                }
            );
    }

    void Fill(ChestPrize prize)
    {
        var hero = prize.hero;
        ribbon.Active = info.Active = true;

        // They fade in, because their pictures are still being painted when they are first shown.
        Start(Tween.Over(CardFadeSeconds, t => info.Opacity = ribbon.Opacity = t));
        ribbon.Picture = hero.rarity == Rarity.LENDARIO ? "Kit/ribbon-gold" : "Kit/ribbon";
        heroName.Key = $"Heroes/{hero.name}";
        info.Fill(prize);
        sliderEffect = prize.isNew ? null : Start(SliderEffect(prize));
    }

    IEnumerator<Wait> SliderEffect(ChestPrize prize)
    {
        yield return Wait.RealSeconds(SecondsBeforeCounting);
        yield return Wait.For(Start(Tween.Over(CountingSeconds, t => info.CountTo(prize.had + (int)MathF.Round(prize.won * t)))));
    }

    void Squash(float t)
    {
        var give = MathF.Sin(t * MathF.PI) * (1 - t);
        bottom.Scale = lid.Scale = new(1 + 0.06f * give, 1 - 0.12f * give);
        floor.Opacity = Ease.Out(t);
    }
}
