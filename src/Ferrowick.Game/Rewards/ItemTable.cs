namespace Ferrowick;

/// <summary>The catalogue of rewards: every name that a letter, a pack or a prize may carry, with its pictures, family by family.</summary>
static class ItemTable
{
    /// <summary>Letters can complete the platform's achievements. Their ids are this prefix and one letter for each of the 41.</summary>
    public const string AchievementPrefix = "ferrowick_medal";
    const string AchievementLetters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmno";

    const string Icons = "Images/UI/",
        Parts = "Images/BattleCharacters/PlayerParts/",
        Shop = "Images/UI/Loja/";

    /// <summary>
    /// Names that share a picture path, in which "*" stands for the picture's name. Where that differs from the reward's name, the entry is
    /// written "name=picture".
    /// </summary>
    public sealed record Family(string Path, string Names)
    {
        public string Small { get; init; } = "";
        public string Big { get; init; } = "";

        public IEnumerable<Item> Items
        {
            get
            {
                foreach (var entry in Names.Split(',', StringSplitOptions.TrimEntries))
                {
                    var (name, picture) = entry.Split('=') is [var before, var after] ? (before, after) : (entry, entry);
                    yield return new(name, Path.Replace("*", picture), Small.Replace("*", picture), Big.Replace("*", picture));
                }
            }
        }
    }

    // Looks

    static readonly Family Borders = new(
        Icons + "Bordas/*",
        """
        borda_top_pvp_bar=borda top 10, borda_100_batalhas_pvp=borda_100batalhapvp, borda_300_batalhas_pvp=borda_300batalhapvp, borda_500_batalhas_pvp=borda_500 batalhas pvp,
        borda_top1_world_boss_pvp=borda_top 1 pvp e top 1 world boss, borda_wb_top_10=borda_wb top 10, borda_lendario=borda_heroi lendario, borda_ur=borda_heroiur,
        borda_chifreboss, borda_correntes, borda_agua, borda_gelo=borda_asa de gelo, borda_bebida, borda_cavalo=borda_cavaloprincesa, borda_cerberus,
        borda_charlotte=borda_charlote, borda_dragao1=borda_dragao opcao 1, borda_dragao2=borda_dragao opcao 2, borda_javali, borda_monarca1=borda_monarca opcao 1,
        borda_monarca2=borda_monarca opcao 2, borda_nuvem=borda_nuvemvoadora, borda_pecopeco, borda_pedrona, borda_chimera=borda_quimera, borda_tubarao, borda_unicornio,
        borda_titancarroca, borda_prehistoria=borda_era pre historica
        """
    )
    {
        Small = Icons + "Bordas/BordasBig/*",
    };

    public static readonly Family Weapons = new(
        Parts + "Weapon/WeaponIcon/*",
        """
        devourer_1=espada_devorador_lv1, devourer_2=espada_devorador_lv2, death_knight_1=espada_deathknight_lv1, death_knight_2=espada_deathknight_lv2, dark_dick,
        karma_lance, asta, blood_thooth, ur_sword, le_sword, candle, bush, happiness, icecream, scythe_1, scythe_2, katana, staff, jesus, saber_white, saber_red, zabuza,
        adaga, punho_fogo, punho_gelo, finger
        """
    )
    {
        Big = Parts + "Weapon/*",
    };

    public static readonly Family Hairs = new(Parts + "Hair/*", string.Join(", ", Enumerable.Range(1, 26).Select(hair => $"Hair_{hair}")));
    public static readonly Family Armors = new(Parts + "Armor/*", "akatsuki=akatasuki, artorias, gojo, kenshin, levi, maid, manigold");
    static readonly Family Backgrounds = new(
        Icons + "Backgrounds/*",
        "background_arena=arena, background_cidade_destruida=cidade, background_forest=floresta, background_neve=neve"
    );

    // csharpier-ignore
    static readonly Family[] families =
    [
        // Currencies and chests
        new(Icons + "*", "rubi=icone_ruby_colorido_botao, lagrima=lagrima_maior"),
        new(Icons + "gold", "gold, total_gold") { Big = Icons + "gold big" },
        new(Icons + "*", "total_lagrima=lagrima_maior, save=icone_cloud, fragment_n=fragmento_n, fragmento_r, fragmento_sr, fragmento_ur"),
        new(Icons + "BausLayout/*", "bau_normal=baucomum, bau_raro=bauvermelhO, bau_lendario=baulendario"),

        // Heroes and achievements
        new(Icons + "icone_mailbox_heroi", string.Join(", ", HeroTable.Rows.Select(hero => hero.Key).Except(["player", "mordomo"]))),
        new(Icons + "Configuracao/achiev icon", string.Join(", ", AchievementLetters.Select(letter => AchievementPrefix + letter)) + ", unlock_menus"),

        // What the time traveller brings, first half
        new(Icons + "ViajanteDoFuturo/icones/Asset *iconesvdf", """
            barril_fechado=32, chocolate=33, maquina_de_lavar=34, oculos_espirita=35, pizza=36, donuts=37, barril_aberto=38, dinamite=39, parafuso=40,
            bola=41, guarda-chuva=42, celular=43, tv=44, caixa_de_bombom=45, camera1=47, camera2=46, motor=48
            """),

        // The Secret Order, horns, the golden die, mounts and the buyer's rank
        new(Icons + "*", "secret_order_acess=viajante_icone"),
        new(Icons + "BossMundial/boss_horn", "boss_horn") { Small = Icons + "BossMundial/boss_horn_small", Big = Icons + "BossMundial/big_chifre" },
        new(Icons + "LandScreen/herois-upgrades/goldenddice", "golden_d_dice"),
        new(Icons + "Avatars/ICONES_HEROIS_0006_*", "ancient_dragon, cerberus, monarch, pecopeco, nimbus, shark, unicorn, boulder, chimera, charlotte, javali, princes_horse, carroca"),
        new(Icons + "IapRankScreen/Asset 1medalhas_rei", "iap_level"),

        // What the time traveller brings, second half
        new(Icons + "ViajanteDoFuturo/icones/Asset *icones_", """
            coroa=2, minisaia=3, motoserra=4, britadeira=5, isqueiro=6, cruz=7, tesoura=34, videogame=49, agulha=51, capacete=53,
            telescopio=52, bonecavoodoo=54, camisinha=50, fogao=41, algema=42
            """),

        // Wings, and what the bar gives: odd fruits, a title, talents and borders
        new(Icons + "Wings/*", "skeleton_wings, ice_wings, golden_wings, reddragon_wings, bluedragon_wings, leaf_wings"),
        new(Icons + "Fim da Temporada/fruta-temporada-card", "devil_fruit"),
        new(Icons + "bandeira_topo_titulo_vermelho", "drunk_fighter"),
        new(Icons + "HabilidadesInatas/*", """
            kaioken, fatal_hit=reflexo felino, supernatural_strength=forca sobrenatural, dilacerate_resist=sobrevivente, fighter=determinacao, fat=gordura extra,
            toughened_skin=pele endurecida, potion_heal=pocao de emergencia, five_hits=combo devastador, fast_regeneration=regen avancada, shield_skill=pericia com escudo,
            usefull_wings=burst wing, critical_blade=lamina do acogueiro, rage_of_revenge=furia crescente, broken_weapon=interromper turno, battousai=batousai,
            first_aid=primeiro socorros, max_damage=dano maximo aumento, pickaxe=minerador, peixeskill=peixe podre, expansao=expansao de dominio, titan=eren jaeger,
            kawarimi=jutsu substituicao
            """),
        Borders,

        // Packs of the shop
        new(Icons + "PvpScreen/recurso_comida", "meat"),
        new(Icons + "Bundles/*", "bundle_jutsu_1=bundle 2 scrolls"),
        new(Icons + "PromoScreen/mrsatan_iconcartoon", "champion_treasure_1, champion_treasure_2, champion_treasure_3, champion_treasure_4"),
        new(Icons + "PromoScreen/bruxa chibi", "dark_treasure_1, dark_treasure_2"),
        new(Shop + "*", "giant_coins=pacote_ouro_5"),
        new(Icons + "GrowthFound/icone_balao_espolio", "growth_pack, growth_forest, growth_snow"),
        new(Icons + "GrowthFound/espoliosdeguerra", "hiding_treasure"),
        new(Shop + "*", "huge_coins=pacote_ouro_4"),
        new(Icons + "Bundles/*", "jutsu_amaterasu=amaterasu_lendario, jutsu_kage=clonedassombras_lendario"),
        new(Shop + "*", "large_coins=pacote_ouro_3, medium_coins=pacote_ouro_2, remove_ads=icone_removeads, remove_remove_ads=icone_removeads"),
        new(Shop + "pacote_ouro_1", "small_coins, daily_pack_1, daily_pack_2, daily_pack_3, weekly_pack_1, weekly_pack_2, weekly_pack_3, mountly_pack_1, mountly_pack_2"),
        new(Icons + "PromoScreen/Asset 2icones_", """
            stolen_treasure_1, stolen_treasure_2, stolen_treasure_1_forest, stolen_treasure_2_forest, stolen_treasure_1_snow, stolen_treasure_2_snow, stolen_treasure_3,
            stolen_treasure_4
            """),

        // Looks
        Weapons, Hairs, Armors, Backgrounds,

        // Pets and what belongs to them
        new(Icons + "Pets/layout/cp_slot_pet", "pet_slot_3, pet_slot_4, pet_slot_5"),
        new("UpImg/achievements/*", "divine_egg=angelic_eggs, demonic_egg=devil_eggs, primordial_egg=primordial_eggs"),
        new(Icons + "Pets/Pets/*_small", """
            CuteCactus, Worm, Jellyfish, Sheldon, Octopus, Baiacu, Appa, GoldenPig, Brain, OgreHead, Develing, Cactus, Bear, Ghasly, StoneFire, Monkey, DeadBear, AngryBird,
            VampCat, TreeHead, Charmander, Trap, Fox, Umbreon, Beholder, RedDragon, Death, Unknow, Espeon, Sun, WhiteDragon, Ghost, SlimePot, Armor, Samurai, Eren, Bestial, Cube
            """),
        new(Icons + "Pets/layout/orb_*", "orb_comum=COMUM, orb_incomum=INCOMUM, orb_epico=EPICO, orb_mitico=MITICO, orb_divino=DIVINDADE, orb_demoniaco=DEMONIACO"),

        // Potions and dice
        new(Icons + "ItemsBag/ItemImg/*", """
            pocao_calice=calice, pocao_chocolate=chocolate, pocao_amuleto=amuleto, pocao_maca=maca, pocao_pao_velho=pao, pocao_forca_pequena=pocao1, pocao_forca_media=pocao4,
            pocao_forca_grande=pocao2, pocao_esfera_azul=orb1, pocao_esfera_roxa=orb2, pocao_asa=pocao3, pocao_olho=olho, pocao_sabao=sabao, pocao_chupeta=chupeta
            """),
        new(Icons + "DiceScreen/IconMats/*", "red_d_dice, purple_d_dice, meteor_d_dice"),
    ];

    /// <summary>The whole catalogue by key. The talent "peixeskill" is the only item whose name differs from its key.</summary>
    public static Dictionary<string, Item> Rows { get; } =
        families
            .SelectMany(family => family.Items)
            .ToDictionary(item => item.name, item => item.name == "peixeskill" ? item with { name = "peixe" } : item);

    public static bool NamesAchievement(string name) => name.Contains(AchievementPrefix) || MilestoneOf(name) is not null;

    /// <summary>The milestone that a name stands for: its id, or the prefix and the letter of its place in the list.</summary>
    public static Milestone? MilestoneOf(string name) =>
        name.Split(AchievementPrefix) is ["", [var letter]]
            ? Milestone.Rows.ElementAtOrDefault(AchievementLetters.IndexOf(letter))
            : Array.Find(Milestone.Rows, milestone => milestone.Id == name);

    /// <summary>The time traveller's presents, in the order in which they are shown.</summary>
    public static Dictionary<string, Item> Presents { get; } =
        families
            .Where(family => family.Path.Contains("ViajanteDoFuturo"))
            .SelectMany(family => family.Items)
            .ToDictionary(item => item.name);
}
