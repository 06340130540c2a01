/*
 * Builds a random name of at most eight characters, drawing from the current device's random
 * source. GenerateNickname first rolls which pieces the name will have and where its digits go,
 * then appends them in a fixed order to one local string that its local functions share. Each step
 * measures what is already there, so an early long piece takes the room of the later ones.
 * GenerateSyllable supplies the part that is tried for each name, and OneOf picks the single
 * characters.
 */
namespace Ferrowick;

/// <summary>
/// Makes up short names such as players give themselves: perhaps a word, one or two syllables, perhaps another word, perhaps digits.
/// </summary>
public static class NicknameGenerator
{
    const int MaxLength = 8;
    const int MostDigits = 4;
    /// <summary>
    /// A roll has to exceed this before a word is tried, so a higher number makes words rarer. It
    /// counts for the word in front and the word behind separately.
    /// </summary>
    const float ChanceOfNoWord = 0.3f;
    const float ChanceOfNoDigits = 0.5f;
    const string Vowels = "aeiouy";
    const string Consonants = "bcdfghjklmnpqrstvwxz";
    const string Digits = "0123456789";

    /// <summary>
    /// One place is picked for each name. GenerateNickname calls AddNumbers at all three, and only
    /// the call whose place matches the pick adds digits.
    /// </summary>
    enum DigitsPlace
    {
        AtTheStart,
        AfterThePrefix,
        AfterTheSyllables,
    }

    // csharpier-ignore
    static readonly string[] prefixes =
    [
        "Dark", "Shadow", "Night", "Ghost", "Fire", "Flame", "Ice", "Frost", "Dragon", "Wolf", "Ninja", "Epic", "Mega", "Ultra",
        "Cyber", "Pro", "Ace", "Max", "Red", "Blue", "Green", "Neo", "Zero", "Sky", "Fox", "Hex", "King", "Queen", "Lord",
        "Lady", "Doom", "Dead", "Death", "Skull", "Blade", "Silent", "Storm", "Thunder", "Lightning", "Mystic", "Magic",
        "Crimson", "Golden", "Silver", "Iron", "Steel", "Aqua", "Black", "White", "Alpha", "Omega", "Rapid", "Swift", "Quick",
        "Hyper", "Toxic", "Venom", "Rogue", "Savage", "Wild", "Fierce", "Brave", "Lucky", "Cosmic", "Galaxy", "Star", "Solar",
        "Lunar", "Astro", "Atom", "Atomic", "Eclipse", "Blood", "Wind", "Air", "Earth", "Stone", "Rock", "Metal", "Bolt",
        "Blitz", "Flash", "Zoom", "Nova", "Surge", "Charge", "Spark", "Ember", "Glow", "Shine", "Glare", "Blaze", "Inferno",
        "Rage", "Fury", "Viper", "Snake", "Panther", "Tiger", "Lion", "Eagle", "Hawk", "Falcon", "Raven", "Wyvern", "Phoenix",
        "Griffin", "Hydra", "Basilisk", "Kraken", "Leviathan", "Spirit", "Stealth", "Echo", "Phantom", "Gloom", "Chaos", "Void",
        "Quantum", "Nebula", "Comet", "Meteor", "Orbit", "Aurora", "Sonic", "Pulse", "Radiant", "Primal", "Ancient", "Eternal",
        "Galactic", "Temporal", "Celestial", "Divine", "Spectral", "Arcane", "Element", "Rune", "Glyph", "Cipher", "Enigma",
        "Paradox", "Myth", "Legend", "Fable", "Saga", "Quest", "Journey", "Valor", "Honor", "Glory", "Victory", "Justice",
        "Virtue", "Harmony", "Wisdom", "Fortune", "Destiny", "Hope", "Zen", "Zenith", "Nova", "Aura",
    ];

    // csharpier-ignore
    static readonly string[] suffixes =
    [
        "Master", "Slayer", "Killer", "Lord", "Gamer", "Hero", "Ninja", "X", "Pro", "99", "007", "HD", "FTW", "Jr", "III", "IV",
        "V", "Bot", "Boy", "Girl", "Man", "Gal", "Cat", "Dog", "God", "Ace", "Zen", "King", "Queen", "Legend", "Hunter",
        "Warrior", "Fighter", "Rider", "Runner", "Jumper", "Flyer", "Walker", "Stalker", "Seeker", "Sniper", "Gunner", "Blade",
        "Sword", "Shield", "Arrow", "Archer", "Mage", "Wizard", "Witch", "Rogue", "Thief", "Assassin", "Knight", "Paladin",
        "Monk", "Shaman", "Druid", "Priest", "Bishop", "Baron", "Duke", "Prince", "Zombie", "Alien", "Robot", "Cyborg", "Droid",
        "Samurai", "Viking", "Pirate", "Spartan", "Gladiator", "Zero", "Max", "Rex", "Jet", "Hawk", "Falcon", "Eagle", "Blaze",
        "Inferno", "Storm", "Thunder", "Lightning", "Flash", "Speed", "Hyper", "Ultra", "Mega", "Giga", "Omega", "Alpha",
        "Beta", "Delta", "Sigma", "Neon", "Astro", "Cosmic", "Galaxy", "Star", "Wind", "Earth", "Water", "Ocean", "Sky",
        "Cloud", "Rain", "Snow", "Frost", "Stone", "Rock", "Metal", "Steel", "Iron", "Gold", "Silver", "Bronze", "Grim", "Void",
        "Chaos", "Venom", "Shadow", "Flame", "Fire", "Ghost", "Spirit", "Soul", "Heart", "Mind", "Nova", "Quantum", "Echo",
        "Pulse", "Wave", "Zenith", "Edge", "Crest", "Banner", "Ember", "Dusk", "Dawn", "Ash", "Claw", "Fang", "Wing", "Horn",
        "Tail", "Eye", "Scale", "Hide", "Song", "Whisper", "Dream", "Whim", "Wisp", "Glare", "Shine", "Gloom", "Eclipse",
        "Mist", "Blaze",
    ];

    /// <summary>
    /// Looked up at each use, so the names follow whichever world is current.
    /// </summary>
    static RandomSource Random => World.Current.Device.Random;

    /// <summary>One to eight characters. A piece that doesn't fit is dropped, never cut.</summary>
    public static string GenerateNickname()
    {
        var nickname = "";
        var hasPrefix = Random.Value > ChanceOfNoWord;
        var hasSuffix = Random.Value > ChanceOfNoWord;
        var hasDigits = Random.Value > ChanceOfNoDigits;
        // Picked even when the name gets no digits; AddNumbers then ignores it.
        var digitsPlace = Random.Pick(Enum.GetValues<DigitsPlace>());

        AddNumbers(DigitsPlace.AtTheStart);
        // The result is ignored: a word that doesn't fit is simply missing. "Lightning" has nine
        // letters and never fits, and after four leading digits only words of up to four letters
        // do.
        if (hasPrefix)
            TryAppend(Random.Pick(prefixes));
        AddNumbers(DigitsPlace.AfterThePrefix);
        // The upper end is exclusive, so this gives 1 or 2.
        var syllables = Random.Range(1, 3);
        for (var i = 0; i < syllables; i++)
            if (!TryAppend(GenerateSyllable()))
                break;
        // Nothing is added when the name is full by now: "Shadow" and "Ka" already make eight.
        AddNumbers(DigitsPlace.AfterTheSyllables);
        if (hasSuffix)
            TryAppend(Random.Pick(suffixes));
        // Never empty: if nothing was added before the syllables, the first of them, three letters
        // at most, fits.
        return nickname;

        bool TryAppend(string piece)
        {
            var fits = nickname.Length + piece.Length <= MaxLength;
            if (fits)
                nickname += piece;
            return fits;
        }

        void AddNumbers(DigitsPlace here)
        {
            // After "Shadow" this is min(8 - 6, 4) = 2, so one or two digits follow. With no room
            // left the range below would be empty, hence the early return.
            var room = Math.Min(MaxLength - nickname.Length, MostDigits);
            if (!hasDigits || digitsPlace != here || room < 1)
                return;
            for (var count = Random.Range(1, room + 1); count > 0; count--)
                nickname += OneOf(Digits);
        }
    }

    static string GenerateSyllable()
    {
        // The shapes are consonant-vowel, vowel-consonant, consonant-vowel-consonant and, for a
        // roll of 3, a lone vowel. So a syllable has one to three letters.
        var syllable = Random.Range(0, 4) switch
        {
            0 => OneOf(Consonants) + OneOf(Vowels),
            1 => OneOf(Vowels) + OneOf(Consonants),
            2 => OneOf(Consonants) + OneOf(Vowels) + OneOf(Consonants),
            _ => OneOf(Vowels),
        };
        // Each syllable gets its own capital, as in "KaTo". A lone vowel works too, as the rest is
        // then an empty string.
        return char.ToUpperInvariant(syllable[0]) + syllable[1..];
    }

    /// <summary>
    /// Returns a string, not a char, because adding two chars in GenerateSyllable would sum their
    /// codes instead of joining them.
    /// </summary>
    static string OneOf(string signs) => signs[Random.Range(0, signs.Length)].ToString();
}
