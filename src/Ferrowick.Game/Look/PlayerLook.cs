namespace Ferrowick;

/// <summary>How a player looks, as positions in the tables of <see cref="LookTables"/>. His own look and those that other players send are both this.</summary>
/// <param name="armor">-1: what his level wears</param>
/// <param name="weapon">-1: what his level carries</param>
/// <param name="mount">name of what he rides, or ""</param>
/// <param name="lite">the operators want no bare skin to be shown</param>
public readonly record struct PlayerLook(
    int genre,
    int hair,
    int hairColor,
    int skinColor,
    int evolution,
    int armor = -1,
    int weapon = -1,
    int wing = 0,
    string mount = "",
    bool lite = false
)
{
    /// <summary>The line of the cast that paints him. What stands in no table is left out or drawn as the first: a look from elsewhere never breaks a picture.</summary>
    public string Recipe()
    {
        var stage = Of(LookTables.playerEvolutions, evolution);
        var clothes = armor < 0 ? stage.armor : Of(LookTables.allArmors, armor).words;
        return Wearing(
            lite ? Covered(clothes) : clothes,
            weapon < 0 ? stage.weapon : Of(LookTables.weapons, weapon).words,
            Of(LookTables.wings, wing).words,
            LookTables.mounts.GetValueOrDefault(mount, "")
        );
    }

    /// <summary>The same person in other clothes.</summary>
    public string Wearing(params IEnumerable<string> clothes)
    {
        IEnumerable<string> person =
        [
            genre == 0 ? "slim" : "slim sweet",
            Of(LookTables.bodyColor, skinColor).words,
            Of(LookTables.hairColors, hairColor).words,
            Of(LookTables.hairs, hair).words,
        ];
        return string.Join(' ', person.Concat(clothes).Where(word => word.Length > 0));
    }

    /// <summary>A tunic of the same colours in place of the clothes that leave skin bare.</summary>
    static string Covered(string clothes) => clothes.Replace("shorts:", "tunic:").Replace("rags:", "tunic:");

    static T Of<T>(T[] table, int at) => table[at >= 0 && at < table.Length ? at : 0];
}
