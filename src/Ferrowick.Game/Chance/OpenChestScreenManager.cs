using System.Globalization;

namespace Ferrowick;

/// <summary>
/// Opens hero chests before the player's eyes, one after another. Who is in them was drawn, and belongs to the player, before the first one falls:
/// nothing is lost if the game ends in the middle.
/// </summary>
public sealed partial class OpenChestScreenManager : Screen<OpenChestScreenManager>
{
    const float Fall = 0.5f,
        Rest = 0.45f,
        Counting = 1,
        CountingWait = 0.5f,
        NextWait = 2;

    /// <summary>A reveal: how long it is, and the points at which the lid flies, the person stands there, and his card is shown. Good ones take their time and cannot be skipped.</summary>
    sealed record Reveal(float Length, float Lid, float Stands, float Card, string Sound)
    {
        public bool Skips { get; init; } = true;
    }

    static readonly Reveal[] reveals =
    [ // by rarity
        new(2.0f, 0.1794f, 0.5384f, 0.56f, "common_chest"),
        new(2.6f, 0.3076f, 0.6666f, 0.69f, "rare_chest"),
        new(3.2f, 0.4130f, 0.7173f, 0.74f, "super_rare_chest"),
        new(4.4f, 0.55f, 0.80f, 0.82f, "ultra_rare_chest") { Skips = false },
        new(5.6f, 0.62f, 0.84f, 0.86f, "legendary_chest") { Skips = false },
    ];

    readonly ChestPrize[] prizes;
    bool tapped;

    /// <summary>Answers false while another chest screen is there: then they wait.</summary>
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
        MainMusic.instance?.UnpriorizeMusic();
        Start(OpenAll());
    }

    protected override void OnPressed(Vector2 at) => tapped = true;

    protected override void OnDestroyed()
    {
        MainMusic.instance?.PriorizeMusic();
        if (Hub.totalNormalChestsOpened >= 2)
            Hub.Offer("stolen_treasure_1");
        Hub.AskToShare();
        Hub.CheckEnqueueChests();
    }

    protected override bool MayClose() => confirm.Active;

    IEnumerator<Wait> OpenAll()
    {
        for (var i = 0; i < prizes.Length; i++)
        {
            Empty();
            yield return Wait.For(Start(Play(Fall, t => stage.Shift = new(0, 900 * (1 - Ease.In(t))))));
            for (var thud = 0; thud < 3; thud++)
                Hub.Calls.Sound("quando_cai_um_personagem_de_uma_construcao_opcao1");
            yield return Wait.For(Start(Play(Rest, Squash)));
            tapToOpen.Active = prizes.Length == 1;
            tapped = false;
            if (prizes.Length == 1)
                yield return Wait.Until(() => tapped);
            yield return Wait.For(Start(Show(prizes[i])));
            if (i < prizes.Length - 1)
                yield return Wait.For(Start(Pause(NextWait)));
        }
        confirm.Active = true;
    }

    /// <summary>An empty stage for the next chest.</summary>
    void Empty()
    {
        rays.Destroy();
        board.Add(rays = new Rays(default, 0) { Place = Place.Fill }).Index = 0;
        info.Active = confirm.Active = person.Active = tapToOpen.Active = ribbon.Active = false;
        lid.Index = 2; // closed, it lies over the chest; open, it is thrown away behind the person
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
        tapToOpen.Active = tapped = false;
        Hub.Calls.Sound(Sfx.Press);
        Hub.Calls.Sound(reveal.Sound);
        heroImage.Picture = prize.hero.evolutionPath;
        for (float t = 0; t < 1; )
        {
            var before = t;
            t += World.Current.Real.Delta / reveal.Length;
            if (tapped && reveal.Skips)
                t = Math.Max(t, t < reveal.Lid ? reveal.Lid : reveal.Stands);
            tapped = false;
            if (before < reveal.Lid && t >= reveal.Lid)
                Burst(rarity);
            Pose(reveal, t);
            if (before < reveal.Card && t >= reveal.Card)
                Fill(prize);
            yield return Wait.Frame;
        }
        yield return Wait.For(Start(CountFragments(prize)));
    }

    /// <summary>The chest trembles, more and more; then the lid is off and somebody climbs out.</summary>
    void Pose(Reveal reveal, float t)
    {
        var fear = Math.Min(1, t / reveal.Lid);
        var open = Math.Clamp((t - reveal.Lid) / (reveal.Stands - reveal.Lid), 0, 1);
        stage.Shift = new(t < reveal.Lid ? 9 * fear * MathF.Sin(t * reveal.Length * 55) : 0, 0);
        lid.Shift = new(-260 * open, 620 * Ease.Out(open));
        lid.Turn = 70 * open;
        lid.Opacity = 1 - Ease.In(open);
        person.Active = open > 0;
        person.Scale = new(Ease.Back(Math.Min(1, 0.25f + open)));
        person.Shift = new(0, -240 * (1 - Ease.Out(open)));
        flash.Opacity = t < reveal.Lid ? 0.25f * Ease.In(fear) : 0.8f * Math.Max(0, 1 - 4 * open);
        rays.Opacity = 1;
    }

    void Burst(Rarity rarity)
    {
        lid.Index = 0;
        rays.Destroy();
        board
            .Add(
                rays = new Rays(rarity.Light(), rarity == Rarity.NORMAL ? 0 : 8 + 3 * (int)rarity)
                {
                    Middle = stage.Place.Anchors.X,
                    Place = Place.Fill,
                }
            )
            .Index = 0;
        if (rarity > Rarity.NORMAL && Hub.effectsState)
            stage.Add(new Burst("Stars", 7 * (int)rarity, 520, 1.2f, 500, 56, "Icons/star", "Icons/ruby") { Place = new(400, 620, 0, 0) });
    }

    void Fill(ChestPrize prize)
    {
        var hero = prize.hero;
        ribbon.Active = info.Active = true;
        ribbon.Picture = hero.rarity == Rarity.LENDARIO ? "Kit/ribbon-gold" : "Kit/ribbon";
        heroName.Key = $"Heroes/{hero.name}";
        rarityStuds.Picture = hero.rarity.Studs();
        rarityName.Key = hero.rarity.Key();
        facts[0].Value = MainBehaviour.FormatNumber(hero.strenght, true, false);
        facts[1].Value = string.Create(CultureInfo.InvariantCulture, $"{1 / hero.atkSpeed:0.00}/s");
        facts[2].Value = "2x";
        facts[3].Value = string.Create(CultureInfo.InvariantCulture, $"{hero.TrueCriticalChance:0.##}%");
        fragments.Active = !prize.isNew;
        heroDesc.Active = prize.isNew;
        heroDesc.Key = $"Heroes/{hero.heroDesc}";
        note.Key = prize.isNew ? "chest_new" : "chest_again";
        heroFragmentImage.Picture = (hero.rarity == Rarity.LENDARIO ? Rarity.ULTRA_RARO : hero.rarity).Fragment();
        heroFragmentWon.Value = $"+{prize.won}";
        heroFragmentSlider.Max = MainBehaviour.FragmentToEvolve(hero.rarity);
        ShowFragments(prize.had);
    }

    IEnumerator<Wait> CountFragments(ChestPrize prize)
    {
        if (prize.isNew)
            yield break;
        yield return Wait.RealSeconds(CountingWait);
        var shown = prize.had;
        for (float t = 0; t < 1 && !tapped; )
        {
            t += World.Current.Real.Delta / Counting;
            var now = prize.had + (int)MathF.Round(prize.won * Math.Min(1, t));
            if (now != shown)
                Hub.Calls.Sound("count");
            ShowFragments(shown = now);
            yield return Wait.Frame;
        }
        ShowFragments(prize.had + prize.won);
        if (prize.won > 0 && heroFragmentSlider.Value >= heroFragmentSlider.Max)
            Hub.Calls.Sound("botao_upar_construcao_e_herois_opcao1");
    }

    void ShowFragments(int count)
    {
        var needed = (int)heroFragmentSlider.Max;
        var full = count >= needed;
        heroFragmentSlider.Value = count;
        heroFragmentSlider.Fill = full ? "Kit/bar-fill-green" : "Kit/bar-fill-blue";
        heroFragmentText.Value = needed > 0 ? $"{count}/{needed}" : $"{count}";
        arrowImage.Grey = !full;
    }

    void Squash(float t) =>
        bottom.Scale = lid.Scale = new(1 + 0.06f * MathF.Sin(t * MathF.PI) * (1 - t), 1 - 0.12f * MathF.Sin(t * MathF.PI) * (1 - t));

    static IEnumerator<Wait> Play(float length, Action<float> pose)
    {
        for (float t = 0; t < 1; )
        {
            pose(t = Math.Min(1, t + World.Current.Real.Delta / length));
            yield return Wait.Frame;
        }
    }

    /// <summary>Waits, unless the player is in a hurry.</summary>
    IEnumerator<Wait> Pause(float seconds)
    {
        tapped = false;
        for (var end = World.Current.Real.Now + seconds; World.Current.Real.Now < end && !tapped; )
            yield return Wait.Frame;
    }
}
