namespace Ferrowick;

/// <summary>
/// Makes the records of all buildings in their first, second or third form. The records change during play, so each hub makes its own.
/// </summary>
static class BuildingForms
{
    // csharpier-ignore
    static readonly string[] ThirdForms =
    [
        "javali", "bebado", "pedra", "velinha", "bonfire", "padre", "helga", "quimera", "cova", "guarda",
        "nautilus", "carrasco", "rainhabanho", "sereia", "garotasdemonio", "minhoca", "coruja", "viajantecosmico", "pe", "criador",
    ];

    public static Dictionary<string, Building> Make(int form) =>
        (form < 2 ? BuildingTable.Rows : ThirdForms.Select(key => BuildingTable.Rows.First(row => row.Key == key))).ToDictionary(
            row => row.Key,
            row => Make(row, form)
        );

    static Building Make(BuildingTable.Row row, int form)
    {
        var key = row.Key;
        var digit = form == 0 ? "" : $"{form}";
        return new()
        {
            originalName = key,
            name = key + digit,
            baseCost = BigInteger.Parse(row.Cost) * (form == 2 && key == "criador" ? 10 : 1),
            cookiesPerSecond = BigInteger.Parse(row.Rubies) * (form == 0 ? 1 : row.Yield1) * (form == 2 ? 10 : 1),
            evolveLvl =
                form == 0 ? row.Evolve1
                : form == 1 ? row.Evolve2
                : 0,
            specialEvolveCondition = form == 1 && row.Condition != "" ? [row.Condition] : [],
            extraCP = form == 2 ? row.Power2 : 0,
            buildingDesc = $"{key}_desc{digit}",
        };
    }
}
