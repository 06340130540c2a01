namespace Ferrowick;

/// <summary>Whose upgrade it is: the first letters of its id, and what the slots of a building give.</summary>
public static partial class TextRules
{
    const string Player = "pl";

    static readonly int[] Rubies = [100, 200, 200, 400, 1900, 1900, 2400, 4900];
    static readonly int[] DwarfRubies = [300, 500, 500, 700, 700, 800, 1500, 2500];

    static readonly Dictionary<string, string> Heroes = new()
    {
        ["md"] = "mendigo",      ["ld"] = "ladrao",        ["fz"] = "fazendeiro",      ["vc"] = "vaca",
        ["pc"] = "pescador",     ["mg"] = "mago",          ["lh"] = "lenhador",        ["cg"] = "cagado",
        ["tr"] = "tartaruga",    ["aj"] = "anjo",          ["ad"] = "andarilho",       ["vs"] = "vaso",
        ["dl"] = "duelista",     ["pr"] = "prisioneiro",   ["gt"] = "gato",            ["px"] = "peixe",
        ["tl"] = "troll",        ["cc"] = "cacador",       ["og"] = "ogro",            ["mo"] = "mordomo",
        ["bu"] = "buda",         ["zo"] = "zoro",          ["do"] = "dorime",          ["rh"] = "raphaela",
        ["ga"] = "gata",         ["su"] = "sucubus",       ["nn"] = "anaoaventureiro", ["ct"] = "cacto",
        ["ju"] = "juggermon",    ["mm"] = "mimic",         ["gn"] = "gon",             ["me"] = "meruem",
        ["de"] = "deuscosmos",   ["by"] = "babyorc",       ["aa"] = "adao",            ["mt"] = "morte",
        ["st"] = "saton",        ["ig"] = "igris",         ["fi"] = "filhorei",        ["sa"] = "saitama",
        ["ce"] = "cenoura",      ["pi"] = "primomimic",    ["re"] = "reidemonio",      ["fe"] = "frieren",
        ["gl"] = "galinha",      ["om"] = "humunculus",    ["cm"] = "mestre",          ["sk"] = "tubarao",
        ["ds"] = "sabedoria",    ["ov"] = "overlord",      ["no"] = "noob",            ["pg"] = "pargelenis",
        ["ma"] = "maeesqueleto", ["fp"] = "filhopescador",
    };

    static readonly Dictionary<string, string> Buildings = new()
    {
        ["an"] = "anao",           ["jv"] = "javali",     ["bb"] = "bebado",         ["bd"] = "bardo",
        ["pd"] = "pedra",          ["vl"] = "velinha",    ["bf"] = "bonfire",        ["pa"] = "padre",
        ["hg"] = "helga",          ["gu"] = "guarda",     ["fr"] = "ferreiro",       ["mr"] = "merda",
        ["na"] = "nautilus",       ["ca"] = "cachorro",   ["ra"] = "rainhabanho",    ["rr"] = "carrasco",
        ["qu"] = "quimera",        ["se"] = "sereia",     ["gs"] = "garotasdemonio", ["mh"] = "minhoca",
        ["dd"] = "dragaodormindo", ["al"] = "alquimista", ["mc"] = "mercador",       ["cv"] = "cova",
        ["os"] = "orcsarado",      ["ts"] = "tresolhos",  ["cj"] = "coruja",         ["vj"] = "viajantecosmico",
        ["cl"] = "calice",         ["pe"] = "pe",         ["cr"] = "criador",
    };

    // The ten heroes that are bought, and the building each of them helps.
    static readonly Dictionary<string, string> Pairs = new()
    {
        ["mendigo"] = "javali",   ["ladrao"] = "bebado", ["fazendeiro"] = "bardo", ["vaca"] = "pedra",
        ["pescador"] = "velinha", ["mago"] = "bonfire",  ["lenhador"] = "padre",   ["cagado"] = "helga",
        ["tartaruga"] = "guarda", ["anjo"] = "ferreiro",
    };
}
