namespace Ferrowick;

/// <summary>One of the seven lords who challenge everyone in the bar. Some are better at a thing than their power says.</summary>
public sealed record VastoLord(int Number, string Talents = "", float Life = 1, float Flee = 1, float Damage = 1, float Bleed = 1)
{
    const int Power = 50_000;

    public string uid => $"VastoLord{Number}";
    public SocialPlayer Player =>
        new()
        {
            uid = uid,
            name = $"vasto_lord_{Number}",
            totalDamage = Power,
            innateAbillities = Talents,
        };

    public float Factor(string attr) =>
        attr switch
        {
            "hp" => Life,
            "flee" => Flee,
            "damage" => Damage,
            "bleed" => Bleed,
            _ => 1,
        };

    // csharpier-ignore
    public static readonly IReadOnlyDictionary<string, VastoLord> Rows = ((VastoLord[])
    [
        new(1), new(2), new(3), new(4),
        new(5, "expansao;battousai;fatal_hit;critical_blade;potion_heal;dilacerate_resist", Life: 1.5f, Flee: 2, Damage: 1.5f, Bleed: 3),
        new(6), new(7),
    ]).ToDictionary(lord => lord.uid);
}
