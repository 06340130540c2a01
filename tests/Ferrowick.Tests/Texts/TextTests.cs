/*
 * Collects the problems of all languages in one list and asserts on it at the end, so one run
 * reports them together. All loads a language from its JSON files and then adds the names that can
 * be composed; the English set is the reference for keys and placeholders. Problems judges one
 * text at a time, while clashes between names are found in the test itself. A key that stands
 * twice stops the run at once, inside All.
 */
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Ferrowick.Tests.Texts;

/// <summary>Checks the texts of all four languages for missing keys, broken tags, forbidden words and length.</summary>
public partial class TextTests
{
    /// <summary>
    /// These become the alternatives of one anchored pattern, so a key has to equal one of them:
    /// "save" is held to 12 letters, but a longer key that contains it does not fall under this
    /// rule.
    /// </summary>
    const string Buttons =
        "buy|claim|open|equip|unequip|enter|train|growth|hatch|rebirth|no|close|retry|update|login|save|max|already_claimed|nv|day|enemies";

    // The first pattern that fits a key says how many letters its place holds. Other places are measured on the screen.
    static readonly (Regex Key, int Letters)[] places =
    [
        (new("^tab_"), 11),
        (new($"^({Buttons})$"), 12),
        (new("^new_(building|follower)$"), 18),
        (new("^(Buildings|Heroes)/.*_desc"), 60),
        (new("^(Buildings|Heroes)/"), 20),
        (new(@"^Upgrades/\w+_up_\d$"), 28),
        (new(@"^Upgrades/\w+_ef_\d$"), 32),
    ];

    // Coarse words, words with a coarse second meaning somewhere, insults, blame, wrong forms of address
    static readonly Dictionary<Language, string[]> forbidden = new()
    {
        [Language.En] =
        [
            "damn",
            "hell",
            "crap",
            "stupid",
            "idiot",
            "loser",
            "noob",
            "ugly",
            "you failed",
            "your fault",
            "you lost",
            "gold coins",
            "gems",
        ],
        [Language.Pt] =
        [
            "merda",
            "porra",
            "cagado",
            "bunda",
            "pau",
            "nabo",
            "rola",
            "pinto",
            "idiota",
            "burro",
            "fracassado",
            "corno",
            "culpa sua",
            "você errou",
            "você perdeu",
            "gemas",
            "tu tens",
        ],
        [Language.Es] =
        [
            "mierda",
            "coger",
            "concha",
            "pija",
            "polla",
            "culo",
            "bicho",
            "idiota",
            "tonto",
            "tranca",
            "cornudo",
            "tu culpa",
            "fallaste",
            "perdiste",
            "gemas",
            "vosotros",
            "habéis",
            "usted",
        ],
        [Language.Ko] = ["당신", "바보", "멍청", "젠장", "똥", "잘못하셨", "실패하셨", "보석"],
    };

    [Fact]
    public void Every_language_has_every_text_and_keeps_the_rules_of_style()
    {
        List<string> problems = [];
        var english = All(Language.En);
        foreach (var language in Enum.GetValues<Language>())
        {
            var texts = All(language);
            problems.AddRange(english.Keys.Except(texts.Keys).Select(key => $"{language} {key}: missing"));
            problems.AddRange(texts.Keys.Except(english.Keys).Select(key => $"{language} {key}: not in English"));
            // A key that English lacks is compared with its own text, so it is reported as not in
            // English but not a second time for its placeholders.
            problems.AddRange(
                from text in texts
                from problem in Problems(language, text.Key, text.Value, english.GetValueOrDefault(text.Key, text.Value))
                select $"{language} {text.Key}: {problem} [{text.Value}]"
            );
            // Two things must not bear the same name, whatever the case of its letters. Keys lose
            // their star digit first, so "Heroes/x1" and "Heroes/x2" count as one and may share a
            // name.
            problems.AddRange(
                from text in texts
                where Name().IsMatch(text.Key)
                group Stars().Replace(text.Key, "") by text.Value.ToLowerInvariant() into same
                where same.Distinct().Count() > 1
                select $"{language} {string.Join(" and ", same.Distinct())}: both are called {same.Key}"
            );
        }
        Assert.Empty(problems);
    }

    [GeneratedRegex(@"^(Buildings|Heroes)/(?!.*(_desc|_simple))|^Upgrades/\w+_up")]
    private static partial Regex Name();

    /// <summary>
    /// The digit must follow a small letter, so "an_up_1" and "an_up_2" keep theirs and stay two
    /// different names.
    /// </summary>
    [GeneratedRegex(@"(?<=[a-z])[123]$")]
    private static partial Regex Stars();

    /// <summary>
    /// The words stand bare in the texts, so "value" does not count when a small letter follows it,
    /// as in "values".
    /// </summary>
    [GeneratedRegex(
        @"value\d?(?![a-z])|item_name|social_name|local_name|last_star|new_star|all_lands|online_boss_name|online_\d_user_name|chest_type_hero|hero_type_guaranteed_count|\{\w+\}"
    )]
    private static partial Regex Placeholder();

    [GeneratedRegex(@"<(/?)(color|b|size)(=#[0-9A-Fa-f]{6}|=\d+)?>")]
    private static partial Regex Tag();

    /// <summary>
    /// The form of these particles depends on the sound before them, which is unknown until the
    /// placeholder is filled. A particle counts only at the end of its word.
    /// </summary>
    [GeneratedRegex(@"(value\d?|_name|\})(은|는|이|가|을|를|과|와|로|으로)(?=\s|$)")]
    private static partial Regex LooseParticle();

    static IEnumerable<string> Problems(Language language, string key, string text, string english)
    {
        var plain = Tag().Replace(text, "");
        if (text.Length == 0 || text != text.Trim() || text.Contains("  "))
            yield return "empty, or stray blanks";
        // Sorting lets a language put its placeholders in another order, but each must occur as
        // often as in English.
        if (
            !Placeholder()
                .Matches(text)
                .Select(m => m.Value)
                .Order()
                .SequenceEqual(Placeholder().Matches(english).Select(m => m.Value).Order())
        )
            yield return "other placeholders than in English";
        // The tags that Tag knows are already gone from the plain text, so a bracket left here
        // belongs to something else.
        if (plain.AsSpan().ContainsAny('<', '>'))
            yield return "an unknown tag";
        // The program adds the number and the closing tag to "next_level".
        if (Tag().Matches(text).Sum(m => m.Value[1] == '/' ? -1 : 1) != (key == "next_level" ? 1 : 0))
            yield return "a tag is left open";
        if (plain.Contains("..."))
            yield return "three dots instead of …";
        if (language == Language.Ko && LooseParticle().IsMatch(text))
            yield return "a particle right after a placeholder";
        // Word limits keep "pau" from being found in "pausa". Korean does without them, because
        // endings are written onto the word and the limit would then not match.
        foreach (var word in forbidden[language])
            if (Regex.IsMatch(plain, language == Language.Ko ? word : $@"\b{word}\b", RegexOptions.IgnoreCase))
                yield return $"forbidden: {word}";
        // A Korean syllable is as wide as one and a half Latin letters
        var place = places.FirstOrDefault(place => place.Key.IsMatch(key));
        // If no pattern fits, the default tuple has a null Key and no limit holds. In a place of
        // 12 letters, 8 Korean syllables weigh 12 and fit, while 9 weigh 13.5.
        if (place.Key != null && plain.Sum(c => c >= 0x1100 ? 1.5 : 1) > place.Letters)
            yield return $"its place holds {place.Letters} letters";
    }

    /// <summary>The keys of the name and the description of every one-time upgrade.</summary>
    static IEnumerable<string> UpgradeKeys =>
        from owner in UpgradeTable.Owners
        from kind in (string[])["up", "ef"]
        from slot in Enumerable.Range(1, UpgradeSlots.Count)
        select $"Upgrades/{owner.Prefix}_{kind}_{slot}";

    /// <summary>What stands in the files, and the names that follow from rules.</summary>
    static Dictionary<string, string> All(Language language)
    {
        Dictionary<string, string> texts = [];
        foreach (
            var file in Directory.GetFiles(
                Path.Combine(AppContext.BaseDirectory, "assets", "Texts", $"{language}".ToLowerInvariant()),
                "*.json"
            )
        )
        foreach (var (key, text) in JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(file))!)
            Assert.True(texts.TryAdd(key, text), $"{Path.GetFileName(file)}: {key} stands twice");
        // Runs after all files are read, because Compose works from the texts gathered so far. A
        // text written in a file wins over a composed one.
        foreach (var key in UpgradeKeys.Concat(LandUpgradeTable.Rows.Select(land => "Territorios/" + land.upgradeName)))
            if (!texts.ContainsKey(key))
                texts[key] = TextRules.Compose(key, texts)!;
        return texts;
    }
}
