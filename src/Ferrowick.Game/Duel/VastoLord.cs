namespace Ferrowick;

/// <summary>One of the seven lords who challenge everyone in the bar. Some are better at a thing than their power says.</summary>
public sealed record VastoLord(int Number, string Talents = "", float Life = 1, float Flee = 1, float Damage = 1, float Bleed = 1)
{
    const int Power = 50_000;
    const string FifthLordsTalents =
        $"{TalentId.Expansao};{TalentId.Battousai};{TalentId.FatalHit};{TalentId.CriticalBlade};"
        + $"{TalentId.PotionHeal};{TalentId.DilacerateResist}";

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
            DuelAttr.Hp => Life,
            DuelAttr.Flee => Flee,
            DuelAttr.Damage => Damage,
            DuelAttr.Bleed => Bleed,
            _ => 1,
        };

    // csharpier-ignore
    public static readonly IReadOnlyDictionary<string, VastoLord> Rows = ((VastoLord[])
    [
        new(1), new(2), new(3), new(4),
        new(5, FifthLordsTalents, Life: 1.5f, Flee: 2, Damage: 1.5f, Bleed: 3),
        new(6), new(7),
    ]).ToDictionary(lord => lord.uid);
}
