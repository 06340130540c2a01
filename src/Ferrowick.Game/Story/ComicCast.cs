namespace Ferrowick;

/// <summary>The place, the prop and the guest of a hero's comic page. All forms of a hero share one page.</summary>
/// <param name="Figure">the hero's name, which is also his name in the cast</param>
/// <param name="Place">one of the pictures Art/place-…</param>
/// <param name="Guest">an enemy of the cast</param>
/// <param name="GuestWears">what the guest has on in the last panel</param>
public sealed record ComicCast(string Figure, string Place, string Prop, string Guest, string GuestWears)
{
    public static ComicCast Of(Hero hero) => Rows.First(row => row.Figure == hero.name);

    /// <summary>The text key of the words in that panel.</summary>
    public string KeyOf(ComicBeat beat) => $"Comics/{Figure}_{(int)beat + 1}";

    // csharpier-ignore
    public static readonly IReadOnlyList<ComicCast> Rows =
    [
        new("mendigo",         "mercador",        "prop.basin",      "rato branco",                 "hat.crown"),
        new("ladrao",          "bebado1",         "prop.coatrack",   "kobold",                      "hat.top"),
        new("fazendeiro",      "javali",          "prop.cabbages",   "rato marrom",                 "hat.straw:straw,leaf"),
        new("vaca",            "cachorro",        "prop.barrel",     "zumbi",                       "hat.chef"),
        new("pescador",        "sereia",          "prop.barrel",     "slime verde",                 "hat.sunhat"),
        new("mago",            "alquimista",      "prop.cauldron",   "deviruchi roxo",              "hat.witch"),
        new("lenhador",        "velinha2",        "prop.chopblock",  "elder",                       "hat.nest"),
        new("cagado",          "merda",           "prop.mudpuddle",  "aranha marrom",               "hat.muddy"),
        new("tartaruga",       "cachorro",        "prop.flag",       "pinto vermelho",              "hat.laurel"),
        new("anjo",            "pe2",             "prop.cloud",      "deviruchi vermelho",          "hat.halo"),
        new("andarilho",       "pedra1",          "prop.mountain",   "kobold amarelo",              "hat.sunhat"),
        new("vaso",            "velinha",         "prop.drawers",    "cogumelo vermelho",           "hat.daisy"),
        new("duelista",        "capital",         "prop.blackboard", "morcego",                     "hat.feather"),
        new("prisioneiro",     "carrasco",        "prop.hole",       "zumbi sem camisa",            "hat.miner"),
        new("gato",            "calice",          "prop.cup",        "rato marrom",                 "hat.teacup"),
        new("peixe",           "pedra",           "prop.dryer",      "slime zumbi",                 "hat.towel"),
        new("troll",           "guarda",          "prop.basin",      "morcego",                     "hat.bowler:black"),
        new("cacador",         "javali",          "prop.barrel",     "slime verde",                 "hat.arrow"),
        new("ogro",            "guarda",          "prop.postbox",    "kobold",                      "hat.miner"),
        new("mordomo",         "calice",          "prop.coatrack",   "zumbi",                       "hat.top"),
        new("buda",            "cova",            "prop.pebbles",    "deviruchi vermelho",          "hat.laurel"),
        new("zoro",            "ferreiro",        "prop.anvil",      "poring",                      "hat.chef"),
        new("dorime",          "bardo1",          "prop.mirror",     "morcego zumbi",               "hat.towel"),
        new("raphaela",        "capital",         "prop.postbox",    "cogumelo azul",               "hat.courier"),
        new("gata",            "rainhabanho",     "prop.pillow",     "aranha verde",                "hat.bonnet"),
        new("sucubus",         "viajantecosmico", "prop.pillow",     "kobold amarelo",              "hat.nightcap:tear,white"),
        new("anaoaventureiro", "minhoca",         "prop.crystals",   "aranha gelo",                 "hat.sunhat"),
        new("cacto",           "pedra",           "prop.boulder",    "poring",                      "hat.knight"),
        new("juggermon",       "padre2",          "prop.boulder",    "totem amarelo",               "hat.cap"),
        new("mimic",           "dragao",          "prop.rubies",     "rato branco",                 "hat.chef"),
        new("gon",             "bardo",           "prop.feast",      "cogumelo verde",              "hat.chef"),
        new("meruem",          "capital",         "prop.forsale",    "elder sombrio",               "hat.house"),
        new("deuscosmos",      "criador",         "prop.planet",     "slime zumbi",                 "hat.cap"),
        new("babyorc",         "velinha",         "prop.duck",       "elder vermelho",              "hat.bonnet"),
        new("adao",            "guarda",          "prop.tent",       "cogumelo azul",               "hat.nightcap:tear,white"),
        new("morte",           "velinha2",        "prop.cabbages",   "zumbi sem camisa",            "hat.straw:straw,leaf"),
        new("saton",           "javali",          "prop.cabbages",   "pinto vermelho",              "hat.straw:straw,leaf"),
        new("igris",           "tresolhos",       "prop.rubies",     "elder sombrio cheio de ouro", "hat.bowler:black"),
        new("filhorei",        "calice",          "prop.castle",     "deviruchi azul",              "hat.crown"),
        new("saitama",         "orcsarado",       "prop.barbell",    "morcego zumbi",               "hat.goggles"),
        new("cenoura",         "javali",          "prop.cauldron",   "cogumelo verde",              "hat.sprout"),
        new("primomimic",      "velinha",         "prop.sock",       "aranha vermelha",             "hat.nightcap:rose,white"),
        new("reidemonio",      "garotasdemonio",  "prop.fire",       "aranha gelo",                 "hat.bowler:black"),
        new("frieren",         "coruja",          "prop.glasses",    "deviruchi roxo",              "hat.mortar"),
        new("galinha",         "cachorro",        "prop.barrel",     "rei orc",                     "hat.egg"),
        new("humunculus",      "alquimista",      "prop.flask",      "cogumelo vermelho",           "hat.jar"),
        new("mestre",          "bardo1",          "prop.mirror",     "totem verde",                 "hat.top"),
        new("tubarao",         "sereia",          "prop.basin",      "deviruchi azul",              "hat.snorkel"),
        new("sabedoria",       "pe2",             "prop.temple",     "totem vermelho",              "hat.mortar"),
        new("overlord",        "helga",           "prop.feast",      "gigante",                     "hat.nightcap:teal,white"),
        new("noob",            "capital",         "prop.flag",       "aranha marrom",               "hat.knight"),
        new("pargelenis",      "bardo",           "prop.coatrack",   "aranha verde",                "hat.top"),
        new("maeesqueleto",    "bonfire2",        "prop.yarn",       "aranha vermelha",             "hat.nightcap:ruby,white"),
        new("filhopescador",   "sereia",          "prop.shelfboots", "gigante irmao",               "hat.sunhat"),
    ];
}
