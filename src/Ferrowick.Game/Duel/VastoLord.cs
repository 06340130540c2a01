namespace Ferrowick;

/// <summary>One of the seven lords who challenge everyone in the bar. The factors multiply the attributes of his power.</summary>
public sealed record VastoLord(int Number, string Talents = "", float Life = 1, float Flee = 1, float Damage = 1, float Bleed = 1)
{
    const int Power = 50_000;
    const string Pictures = "Assets/AddressableAssets/VastoLords/";

    /// <summary>A lord is a creature of his own, and wears nothing of the players' look tables.</summary>
    const int NoLook = -1;
    const string FifthLordsTalents =
        $"{TalentId.Expansao};{TalentId.Battousai};{TalentId.FatalHit};{TalentId.CriticalBlade};"
        + $"{TalentId.PotionHeal};{TalentId.DilacerateResist}";

    public string uid => $"VastoLord{Number}";

    /// <summary>His name in the cast.</summary>
    public string Figure => $"Void Lord {Number}";
    public string Avatar => $"{Pictures}vastolord{Number}_avatar.png";

    public string UnknownArt => $"{Pictures}UnkownVastoLords/vastolord_{Number}_unkown.png";

    /// <summary>Two of them have only one picture, met or not.</summary>
    public string FullArt => Number is 3 or 6 ? UnknownArt : $"{Pictures}vasto lord {Number}.png";

    public SocialPlayer Player =>
        new()
        {
            uid = uid,
            name = $"vasto_lord_{Number}",
            socialName = $"vasto_lord_{Number}",
            borda = "none",
            title = "vasto_lord",
            titles = "vasto_lord",
            maxReachedDay = "0",
            totalRebirths = "0",
            pvpScore = "0",
            genre = NoLook,
            hair = NoLook,
            hairColor = NoLook,
            skinColor = NoLook,
            evolution = NoLook,
            wing = NoLook,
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
    public static readonly IReadOnlyList<VastoLord> InOrder =
    [
        new(1), new(2), new(3), new(4),
        new(5, FifthLordsTalents, Life: 1.5f, Flee: 2, Damage: 1.5f, Bleed: 3),
        new(6), new(7),
    ];

    public static readonly IReadOnlyDictionary<string, VastoLord> Rows = InOrder.ToDictionary(lord => lord.uid);
}
