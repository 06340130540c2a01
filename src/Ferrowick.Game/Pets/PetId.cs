/*
 * Gives code a constant for each id that a pet is stored under. Such an id is a Pet's petName,
 * which keys Hub.petsSettings and is built into picture paths and text keys. Changing a value here
 * would therefore cut a pet off from its saved level and slot, its picture and its texts, while
 * renaming only the constant is harmless to data.
 */
namespace Ferrowick;

/// <summary>The ids of the pets, as saves and other players' records hold them.</summary>
public static class PetId
{
    public const string CuteCactus = "CuteCactus";
    public const string Worm = "Worm";
    public const string Jellyfish = "Jellyfish";
    public const string Sheldon = "Sheldon";
    public const string Octopus = "Octopus";
    public const string Baiacu = "Baiacu";
    public const string Appa = "Appa";
    public const string GoldenPig = "GoldenPig";
    public const string Brain = "Brain";
    public const string OgreHead = "OgreHead";
    public const string Develing = "Develing";
    public const string Cactus = "Cactus";
    public const string Bear = "Bear";
    public const string Trap = "Trap";
    public const string Ghasly = "Ghasly";
    public const string StoneFire = "StoneFire";
    public const string Monkey = "Monkey";
    public const string DeadBear = "DeadBear";
    public const string AngryBird = "AngryBird";
    public const string SlimePot = "SlimePot";
    public const string Unknow = "Unknow";
    public const string VampCat = "VampCat";
    public const string TreeHead = "TreeHead";
    public const string Charmander = "Charmander";
    public const string Fox = "Fox";
    public const string Ghost = "Ghost";
    public const string Death = "Death";
    public const string Umbreon = "Umbreon";
    public const string Beholder = "Beholder";
    public const string RedDragon = "RedDragon";
    public const string Espeon = "Espeon";
    public const string Sun = "Sun";
    public const string WhiteDragon = "WhiteDragon";
    /// <summary>
    /// Pet.OrbKind matches Armor, Bestial, Eren and Samurai as literal strings, not through these
    /// constants, so a changed value must be changed there too or the pet falls back to orbs of its
    /// own rarity.
    /// </summary>
    public const string Armor = "Armor";
    public const string Bestial = "Bestial";
    public const string Eren = "Eren";
    public const string Samurai = "Samurai";
    public const string Cube = "Cube";
}
