namespace Ferrowick;

/// <summary>The 13 mounts and 6 pairs of wings.</summary>
static class EffectiveItemTable
{
    const string Mounts = "Images/BattleCharacters/Mounts/",
        Wings = "Images/UI/Wings/";

    /// <param name="Online">its damage against other players</param>
    /// <param name="Simulation">the seconds of battle that it adds to the fast advance</param>
    sealed record Mount(string Name, string Picture, Rarity Rarity, int Price, float Damage, float Speed, float Online, float Simulation);

    sealed record WingPair(string Name, Rarity Rarity, int Price, float Damage, float Speed, float Online);

    // csharpier-ignore
    static readonly Mount[] mounts =
    [
        new("ancient_dragon", "M_dragao",                       Rarity.LENDARIO,   15000, 3,     0.06333333f,  0.65f, 20700),
        new("cerberus",       "M_cerberus",                     Rarity.ULTRA_RARO,  5500, 1.35f, 0.026666665f, 0.5f,   9900),
        new("monarch",        "referencia_montariadarkhorse",   Rarity.LENDARIO,   12000, 2.5f,  0.060000002f, 0.6f,  20700),
        new("pecopeco",       "m_pecopeco",                     Rarity.NORMAL,       650, 0.15f, 0.009333334f, 0.15f,  1800),
        new("nimbus",         "M_nuvemvoadora",                 Rarity.SUPER_RARO,  2000, 0.65f, 0.018000001f, 0.4f,   4500),
        new("shark",          "montaria_tubarao_mount",         Rarity.ULTRA_RARO,  5000, 1.2f,  0.023333333f, 0.5f,   9900),
        new("unicorn",        "montaria_unicornio_m",           Rarity.SUPER_RARO,  2200, 0.7f,  0.02f,        0.4f,   4500),
        new("boulder",        "montaria_pedra mount",           Rarity.ULTRA_RARO,  5200, 1.1f,  0.025f,       0.5f,   9900),
        new("chimera",        "m_quimera",                      Rarity.SUPER_RARO,  2200, 0.7f,  0.019f,       0.4f,   4500),
        new("charlotte",      "M_porcacharlote",                Rarity.RARO,        1300, 0.4f,  0.015333333f, 0.3f,   2700),
        new("javali",         "m_javali",                       Rarity.NORMAL,       500, 0.14f, 0.008666667f, 0.15f,  1800),
        new("princes_horse",  "m_unicornio",                    Rarity.RARO,        1200, 0.35f, 0.014666666f, 0.3f,   2700),
        new("carroca",        "M_carroca",                      Rarity.RARO,        1300, 0.4f,  0.015333333f, 0.3f,   2700),
    ];

    // csharpier-ignore
    static readonly WingPair[] wings =
    [
        new("skeleton_wings",   Rarity.SUPER_RARO, 1000, 3, 0.036666665f, 0.4f),
        new("ice_wings",        Rarity.ULTRA_RARO, 2000, 5, 0.06666667f,  0.5f),
        new("golden_wings",     Rarity.ULTRA_RARO, 2500, 6, 0.07f,        0.5f),
        new("reddragon_wings",  Rarity.RARO,        500, 3, 0.023333333f, 0.3f),
        new("bluedragon_wings", Rarity.SUPER_RARO, 2500, 3, 0.036666665f, 0.4f),
        new("leaf_wings",       Rarity.RARO,        500, 3, 0.026666665f, 0.3f),
    ];

    public static Dictionary<string, EffectiveItem> Rows { get; } =
        mounts.Select(Make).Concat(wings.Select(Make)).ToDictionary(item => item.name);

    static EffectiveItem Make(WingPair wing) =>
        new()
        {
            name = wing.Name,
            rarity = wing.Rarity,
            slotType = ItemType.WING,
            goldPrice = wing.Price,
            imgPathLow = $"{Wings}{wing.Name}_small",
            imgPathHigh = Wings + wing.Name,
            attrs = new Dictionary<Attr, float>
            {
                [Attr.ATK] = wing.Damage,
                [Attr.ATK_SPEED] = wing.Speed,
                [Attr.ONLINE_DAMAGE] = wing.Online,
            },
        };

    static EffectiveItem Make(Mount mount) =>
        new()
        {
            name = mount.Name,
            rarity = mount.Rarity,
            slotType = ItemType.MOUNT,
            goldPrice = mount.Price,
            imgPathLow = $"{Mounts}MountSmall/{mount.Picture}",
            imgPathHigh = Mounts + mount.Picture,
            attrs = new Dictionary<Attr, float>
            {
                [Attr.ATK] = mount.Damage,
                [Attr.ATK_SPEED] = mount.Speed,
                [Attr.ONLINE_DAMAGE] = mount.Online,
                [Attr.REBIRTH_SIMULATION] = mount.Simulation,
            },
        };
}
