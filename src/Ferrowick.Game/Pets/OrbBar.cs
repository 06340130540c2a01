namespace Ferrowick;

/// <summary>How rare the pet is, what it does, and the orbs that it has brought for its next level.</summary>
sealed class OrbBar : Image
{
    public const float PanelWidth = 1112;
    const float Inset = 42;
    const float EffectLeft = 372;
    const float RoomForPower = 220;
    const float PowerHeight = 54;
    const float OrbsWidth = PanelWidth - 2 * Inset;
    const float BarLeft = 180;
    const float RoomForArrow = 76;

    // The orbs before and after the hatching, and those that the next level needs.
    readonly int from;
    readonly int to;
    readonly int need;

    readonly Slider slider;
    readonly Text count;
    readonly EvolveArrow arrow;
    int shown;

    public OrbBar(Hatchling hatchling)
        : base("CharInfoArea", "Kit/panel")
    {
        var pet = hatchling.Pet;
        to = pet.Orbs();
        need = pet.OrbKind is null ? 0 : pet.OrbsToEvolve;
        from = pet.OrbKind is null ? 0 : to - hatchling.Orbs;
        Catches = true;
        FadesWhole = true;
        Children =
        [
            new Image("RarityOrb", pet.petRarity.Orb()) { Place = new(44, Inset, 62, 62) },
            new Text("Rarity", Lettering.Heading with { Size = 42 }) { Key = pet.petRarity.NameKey(), Place = new(122, Inset, 236, 62) },
            new Text("Effect", Lettering.Remark with { Size = 29, Colour = Lettering.Brown })
            {
                Key = $"PVPPets/{pet.petName}_effect_simple",
                Place = new(EffectLeft, 44, PanelWidth - EffectLeft - RoomForPower, 60),
            },
            new Chip("Power", "Icons/power", new Text("Value", Lettering.Chip) { Value = $"+{pet.BaseCP()}" }, PowerHeight)
            {
                Place = Place.At(1, 0, 164, PowerHeight, -46, 46),
            },
            new Image("Orbs", "Kit/panel-inset")
            {
                Place = new(Inset, 122, OrbsWidth, 76),
                Children =
                [
                    new Text("FragmentWon", Lettering.Heading with { Size = 38, Colour = Lettering.Better })
                    {
                        Value = $"+{hatchling.Orbs}",
                        Place = new(22, 8, 90, 60),
                    },
                    new Image("Orb", pet.OrbPicture) { Place = new(116, 14, 48, 48) },
                    slider = new Slider("Slider", "Kit/bar-track", "Kit/bar-fill-blue", 6)
                    {
                        Place = new(BarLeft, 15, OrbsWidth - BarLeft - RoomForArrow, 46),
                        Children = [count = new Text("Count", Lettering.Small with { Size = 29 }) { Place = Place.Fill }],
                        Components = [new Pulse<int>(() => shown)],
                    },
                    arrow = new EvolveArrow { Place = Place.At(1, 0, 56, 56, -10, 10) },
                ],
            },
        ];
        Count(0);
    }

    /// <param name="t">How far the counting has come, from 0 to 1.</param>
    public void Count(float t)
    {
        var now = (int)MathF.Round(from + (to - from) * t);
        var text = $"{now}/{need}";
        if (text == count.Value)
            return;
        if (t > 0)
            Hub.Calls.Sound("count");
        slider.Max = Math.Max(1, need);
        slider.Value = need == 0 ? 1 : now;
        count.Value = text;
        shown = now;
        var full = now >= need;
        if (full && !arrow.Full && t > 0)
            Hub.Calls.Sound(Sfx.LevelUp);
        slider.Fill = full ? "Kit/bar-fill-green" : "Kit/bar-fill-blue";
        arrow.Full = full;
    }
}
