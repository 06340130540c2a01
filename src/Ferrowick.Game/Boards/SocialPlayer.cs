using System.Globalization;

namespace Ferrowick;

/// <summary>A player as others meet him: in the bar, in a duel, on a board. Lists and some numbers are texts, as he sends them.</summary>
public sealed partial record SocialPlayer
{
    /// <summary>What a text of the public record reads as when the record lacks it.</summary>
    const string Absent = "null";

    /// <summary>Empty for a player whom the game made up.</summary>
    public string uid { get; init; } = "";

    /// <summary>The name that he chose in the game.</summary>
    public string name { get; init; } = "";

    /// <summary>The name of his account.</summary>
    public string socialName { get; init; } = "";

    public string maxReachedDay { get; init; } = "";
    public string maxReachedDayForest { get; init; } = "";
    public string maxReachedDaySnow { get; init; } = "";
    public string totalRebirths { get; init; } = "";

    public int heroesCount { get; init; }
    public int legendaries { get; init; }

    // His look, as positions in the look tables.
    public int hair { get; init; }
    public int hairColor { get; init; }
    public int skinColor { get; init; }
    public int evolution { get; init; }
    public int genre { get; init; }

    /// <summary>0 is no wings.</summary>
    public int wing { get; init; }

    /// <summary>-1 is the armor of his evolution.</summary>
    public int armor { get; init; } = -1;

    /// <summary>-1 is the weapon of his evolution.</summary>
    public int weapon { get; init; } = -1;

    /// <summary>His rank as a buyer, which decides his medal.</summary>
    public int iapLevel { get; init; }

    /// <summary>His combat power.</summary>
    public int totalDamage { get; init; }

    /// <summary>The id of his mount, perhaps with its stars behind it: "nimbus;2". "null", "null;0" and "" are no mount.</summary>
    public string mountedId { get; init; } = "";
    public string mountedIdWithoutLevel => mountedId.Split(';')[0];

    /// <summary>
    /// His score and rank letter as a duellist, "180;E". The public record doesn't hold it: whoever has read it fills it in.
    /// </summary>
    public string pvpScore { get; init; } = "";

    /// <summary>Where he heard of the game.</summary>
    public string installReffer { get; init; } = "";

    /// <summary>His talents: "fat;titan".</summary>
    public string innateAbillities { get; init; } = "";

    /// <summary>All the titles that he owns, joined by ";".</summary>
    public string titles { get; init; } = "";
    public string title { get; init; } = "";

    /// <summary>The border around his head.</summary>
    public string borda { get; init; } = "";

    /// <summary>The pets that came along, each with its level, counted from 0, and its place: "Bear;24;1|Fox;3;2|".</summary>
    public string equippedPets { get; init; } = "";

    /// <summary>
    /// His name, or the word for a player when he has chosen none. His own program shows him the one that he has now, for the record may
    /// be older.
    /// </summary>
    public string ShownName => uid.Length > 0 && uid == FirebaseManager.instance?.GetUserID ? Hub.ShownName : OrAnybody(name);
    public string ShownSocialName => OrAnybody(socialName);

    /// <summary>The best days of his three regions together.</summary>
    public long DaysInAll => (long)Count(maxReachedDay) + Count(maxReachedDayForest) + Count(maxReachedDaySnow);
    public int Rebirths => Count(totalRebirths);

    /// <summary>The line of the cast that paints him, for a <see cref="Figure"/>, an <see cref="Avatar"/> or a picture.</summary>
    /// <param name="canBeMounted">false leaves him on foot, whatever he rides</param>
    public string Recipe(bool canBeMounted) =>
        new PlayerLook(
            genre,
            hair,
            hairColor,
            skinColor,
            evolution,
            armor,
            weapon,
            wing,
            canBeMounted ? mountedIdWithoutLevel : "",
            lite: MainBehaviour.instance is { liteMode: true }
        ).Recipe();

    public static string OrAnybody(string name) => name is "" or Absent or MainBehaviour.DefaultName ? World.Current.Texts["player"] : name;

    /// <summary>A text that is no whole number counts as 0.</summary>
    static int Count(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out var count) ? count : 0;
}
