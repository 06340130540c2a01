namespace Ferrowick;

/// <summary>How rare the pet is, what it does, and the orbs that it has brought for its next level.</summary>
sealed class OrbBar : Image
{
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
        var width = 1112f;
        to = pet.Orbs();
        need = pet.OrbKind is null ? 0 : pet.OrbsToEvolve;
        from = pet.OrbKind is null ? 0 : to - hatchling.Orbs;
        Catches = true;
        FadesWhole = true;
        var orb = $"Images/UI/Pets/layout/orb_{pet.OrbKind ?? pet.petRarity}";
        Children =
        [
            new Image("RarityOrb", $"Images/UI/Pets/layout/orb_{pet.petRarity}") { Place = new(44, 42, 62, 62) },
            new Text("Rarity", Type.Heading with { Size = 42 })
            {
                Key = pet.petRarity.ToString().ToLowerInvariant(),
                Place = new(122, 42, 236, 62),
            },
            new Text("Effect", Type.Remark with { Size = 29, Colour = Type.Brown })
            {
                Key = $"PVPPets/{pet.petName}_effect_simple",
                Place = new(372, 44, width - 372 - 220, 60),
            },
            new Chip("Power", "Icons/power", new Text("Value", Type.Chip) { Value = $"+{pet.BaseCP()}" }, 54)
            {
                Place = new(width - 210, 46, 164, 54),
            },
            new Image("Orbs", "Kit/panel-inset")
            {
                Place = new(42, 122, width - 84, 76),
                Children =
                [
                    new Text("FragmentWon", Type.Heading with { Size = 38, Colour = Type.Better })
                    {
                        Value = $"+{hatchling.Orbs}",
                        Place = new(22, 8, 90, 60),
                    },
                    new Image("Orb", orb) { Place = new(116, 14, 48, 48) },
                    slider = new Slider("Slider", "Kit/bar-track", "Kit/bar-fill-blue", 6)
                    {
                        Place = new(180, 15, width - 84 - 180 - 76, 46),
                        Children = [count = new Text("Count", Type.Small with { Size = 29 }) { Place = Place.Fill }],
                        Components = [new Pulse<int>(() => shown)],
                    },
                    arrow = new EvolveArrow { Place = new(width - 84 - 66, 10, 56, 56) },
                ],
            },
        ];
        Count(0);
    }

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
            Hub.Calls.Sound("botao_upar_construcao_e_herois_opcao1");
        slider.Fill = full ? "Kit/bar-fill-green" : "Kit/bar-fill-blue";
        arrow.Full = full;
    }
}
