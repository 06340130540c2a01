/*
 * Turns foreign data into a SocialPlayer by two routes: FromRecord reads the nested public record
 * from the cloud, and FromPresence reads a flat dictionary. Both pass names and lists through
 * ForeignText and parse numbers independently of the device's language. They differ in strictness:
 * FromRecord replaces a bad number by its default, while FromPresence rejects the whole entry. A
 * new field has to be added to both, and its key may differ, as evolution is "Evolution" in one
 * and "Class" in the other.
 */
using System.Globalization;
using Ferrowick.Cloud;

namespace Ferrowick;

/// <summary>How a player is read from what his program wrote. Nothing in it is trusted: every text is cleaned and cut.</summary>
public sealed partial record SocialPlayer
{
    /// <summary>
    /// Stands for having no mount. FromPresence turns an empty, "0" or absent entry into it.
    /// </summary>
    const string NoMount = "null;0";

    /// <summary>Reads a public record. A number that is missing or unreadable takes its default.</summary>
    public static SocialPlayer FromRecord(Node record)
    {
        var skin = record["SkinData"];
        // Armor and weapon default to -1 because 0 is itself a valid index into their tables.
        return new()
        {
            // The cloud vouches for the key. The child "UID" is only what the writer claims.
            uid = record.Key,
            name = Name(record["Name"], Absent),
            socialName = Name(record["SocialName"], Absent),
            maxReachedDay = Name(record["MaxDay"], Absent),
            maxReachedDayForest = Name(record["MaxDayForest"], Absent),
            maxReachedDaySnow = Name(record["MaxDaySnow"], Absent),
            totalRebirths = Name(record["Rebirth"], Absent),
            heroesCount = Whole(record["Heroes"]),
            legendaries = Whole(record["Legendaries"]),
            iapLevel = Whole(record["IapLevel"]),
            installReffer = List(record["Origin"]),
            hair = Whole(skin["Hair"]),
            hairColor = Whole(skin["HairColor"]),
            skinColor = Whole(skin["SkinColor"]),
            evolution = Whole(skin["Evolution"]),
            genre = Whole(skin["Genre"]),
            mountedId = List(skin["Mounted"], Absent),
            wing = Whole(skin["Wing"]),
            armor = Whole(skin["Armor"], -1),
            weapon = Whole(skin["Weapon"], -1),
            totalDamage = Whole(record["TotalDamage"]),
            innateAbillities = List(record["InnateAbillities"]),
            titles = List(record["Titles"]),
            title = List(record["CurTitle"]),
            borda = List(record["Borda"]),
            equippedPets = List(record["EquippedPets"]),
        };

        static string Name(Node node, string absent) => node.Exists ? ForeignText.Name(node.ToString()) : absent;
        static string List(Node node, string absent = "") => node.Exists ? ForeignText.List(node.ToString()) : absent;
        // "12" gives 12, while "abc", "3.5", an empty text or a number too large for an int gives
        // the default.
        static int Whole(Node node, int absent = 0) =>
            int.TryParse(node.ToString(), CultureInfo.InvariantCulture, out var whole) ? whole : absent;
    }

    /// <summary>Reads the flat copy of the record that an entry in the bar may carry. Null when one of its numbers is no number.</summary>
    public static SocialPlayer? FromPresence(IReadOnlyDictionary<string, object> entry)
    {
        // Whole clears this flag while the initializer below runs, so it may be read only after
        // the player is complete.
        var readable = true;
        var player = new SocialPlayer
        {
            uid = FirebaseManager.ValidadeName(List("UID")),
            name = Name("Name"),
            socialName = Name("SocialName"),
            maxReachedDay = Name("MaxDay"),
            maxReachedDayForest = Name("MaxDayForest"),
            maxReachedDaySnow = Name("MaxDaySnow"),
            totalRebirths = Name("Rebirth"),
            heroesCount = Whole("Heroes"),
            legendaries = Whole("Legendaries"),
            iapLevel = Whole("IapLevel"),
            evolution = Whole("Class"),
            hair = Whole("Hair"),
            hairColor = Whole("HairColor"),
            skinColor = Whole("SkinColor"),
            genre = Whole("Genre"),
            mountedId = List("Mounted") is not ("" or "0" or Absent) and var mount ? mount : NoMount,
            wing = Whole("Wing"),
            totalDamage = Whole("TotalDamage"),
            installReffer = List("Origin"),
            innateAbillities = List("InnateAbillities"),
            titles = List("Titles"),
            title = List("CurTitle"),
            borda = List("Borda"),
            armor = Whole("Armor", -1),
            weapon = Whole("Weapon", -1),
            equippedPets = List("EquippedPets"),
        };
        return readable ? player : null;

        // A missing key or a null gives an empty text. Values may also be numbers, which are
        // written the same way on every device.
        string Raw(string key) => Convert.ToString(entry.GetValueOrDefault(key), CultureInfo.InvariantCulture) ?? "";
        string Name(string key) => ForeignText.Name(Raw(key));
        string List(string key) => ForeignText.List(Raw(key));
        int Whole(string key, int absent = 0)
        {
            // A missing number is allowed and leaves the entry readable; only a text that is there
            // and can't be parsed spoils it.
            if (Raw(key) == "")
                return absent;
            // Once false, the flag stays false, whatever the later numbers are. The 0 returned for
            // a bad number is never seen, since the player is then dropped.
            readable &= int.TryParse(Raw(key), CultureInfo.InvariantCulture, out var whole);
            return whole;
        }
    }
}
