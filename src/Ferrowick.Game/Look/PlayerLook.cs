namespace Ferrowick;

/// <summary>How the own or another player looks, as positions in the tables of <see cref="LookTables"/>.</summary>
/// <param name="armor">a position, or <see cref="OfStage"/></param>
/// <param name="weapon">a position, or <see cref="OfStage"/></param>
/// <param name="mount">the name of his mount, or ""</param>
/// <param name="lite">the operators have switched on lite mode, which shows no bare skin</param>
/// <param name="bareheaded">he takes off the hat of his stage, so that his hair can be seen</param>
public readonly record struct PlayerLook(
    int genre,
    int hair,
    int hairColor,
    int skinColor,
    int evolution,
    int armor = PlayerLook.OfStage,
    int weapon = PlayerLook.OfStage,
    int wing = 0,
    string mount = "",
    bool lite = false,
    bool bareheaded = false
)
{
    // The values of genre
    public const int Male = 0;
    public const int Female = 1;

    /// <summary>In place of an armor or a weapon: the one that belongs to the fighter's stage.</summary>
    public const int OfStage = -1;

    /// <summary>
    /// The line from which his figure is painted. Another player's look cannot be trusted, so a position outside its table is drawn as
    /// the first row, and an unknown mount is left out.
    /// </summary>
    public string Recipe()
    {
        var stage = RowOrFirst(LookTables.playerEvolutions, evolution);
        var clothes = armor < 0 ? stage.armor : RowOrFirst(LookTables.allArmors, armor).words;
        return Wearing(
            armor < 0 && !bareheaded ? stage.hat : "",
            clothes,
            weapon < 0 ? stage.weapon : RowOrFirst(LookTables.weapons, weapon).words,
            RowOrFirst(LookTables.wings, wing).words,
            LookTables.mounts.GetValueOrDefault(mount, "")
        );
    }

    /// <summary>The recipe of the same person in other clothes.</summary>
    public string Wearing(params IEnumerable<string> clothes)
    {
        IEnumerable<string> person =
        [
            genre == Male ? "slim" : "slim sweet",
            RowOrFirst(LookTables.bodyColor, skinColor).words,
            RowOrFirst(LookTables.hairColors, hairColor).words,
            RowOrFirst(LookTables.hairs, hair).words,
        ];
        return string.Join(' ', person.Concat(clothes.Select(Decent)).Where(word => word.Length > 0));
    }

    /// <summary>
    /// Shorts and open furs leave the chest bare. So women wear a striped shirt of the same colours in place of shorts, and a plain shirt
    /// below a fur. In lite mode everybody has that shirt, and a tunic in place of shorts and rags.
    /// </summary>
    string Decent(string clothes)
    {
        if (genre == Male && !lite)
            return clothes;
        var covered = lite ? clothes.Replace("shorts:", "tunic:").Replace("rags:", "tunic:") : clothes.Replace("shorts:", "stripes:");
        return covered.Replace("fur:", LookTables.PlainShirt + " fur:");
    }

    static T RowOrFirst<T>(T[] table, int at) => table[at >= 0 && at < table.Length ? at : 0];
}
