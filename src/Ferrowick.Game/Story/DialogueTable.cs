using static Ferrowick.TriggerType;

namespace Ferrowick;

/// <summary>The dialogues of the story, in order. Each line has a text key such as "Dialogues/Road - 11/2".</summary>
public static class DialogueTable
{
    sealed record Speaker(string Title, string Who, string Place, Voice Voice);

    // csharpier-ignore
    static readonly Speaker
        Nella     = new("nella",     "Nella",          "town",  Voice.MULHER),
        Otto      = new("otto",      "Otto",           "town",  Voice.HOMEM),
        Berta     = new("berta",     "Berta",          "stew",  Voice.MULHER_GROSSA),
        Dwarf     = new("anao",      "Dwarf",          "mine",  Voice.HOMEM_GROSSO),
        Change    = new("mendigo",   "mendigo",        "town",  Voice.DROGADO),
        Guard     = new("guard",     "Guard",          "gate",  Voice.HOMEM),
        Traveller = new("traveller", "Time traveller", "hills", Voice.HOMEM),
        King      = new("king",      "King",           "hall",  Voice.HOMEM_GROSSO),
        Witch     = new("witch",     "Witch",          "wood",  Voice.MULHER_GROSSA);

    // csharpier-ignore
    static readonly Dictionary<string, Dialogue> all = new[]
    {
        Ask("Tutorial - 1",    "pot",    Nella, Berta, Dwarf),
        Ask("Tutorial - 1_m",  "pot",    Otto, Berta, Dwarf),
        Say("Tutorial - 2",    "help",   Change, Change),
        Say("Road - 11",       "lid",    Guard, Berta),
        Say("Road - 100",      "spring", Traveller, Traveller),
        Say("Road - 200",      "door",   Guard, Dwarf),
        Say("Map - 1",         "land",   King, Berta),
        Say("Road - 1001",     "end",    Nella, Berta, Nella),
        Say("Road - 1001_m",   "end",    Otto, Berta, Otto),
    }.ToDictionary(dialogue => dialogue.name);

    // csharpier-ignore
    public static readonly DialogueConfig[] Rows =
    [
        new("Tutorial - 1", "Tutorial - 1_m", new DialogueTrigger(JUST_FINISH, 0)) { onEnd = new() { unlockBattle = true } },
        new("Tutorial - 2", "",               new DialogueTrigger(HAS_JAVALI_COUNT, 1)),
        new("Road - 11",    "",               new DialogueTrigger(DAY_REACHED, 11)),
        new("Road - 100",   "",               new DialogueTrigger(DAY_REACHED, 100)),
        new("Road - 200",   "",               new DialogueTrigger(DAY_REACHED, 200)),
        new("Map - 1",      "",               new DialogueTrigger(LAND_CONQUERED, 1)),
        new("Road - 1001",  "Road - 1001_m",  new DialogueTrigger(DAY_REACHED, 1001)),
    ];

    /// <summary>How a witch on the map greets the player. Each of the eight has a text of her own.</summary>
    public static Dialogue LockedWitch(string description) => new("Locked witch", Line(Witch, "locked_witch", description));

    public static bool IsStory(Dialogue dialogue) => all.ContainsKey(dialogue.name);

    public static Dialogue Find(string name) => all[name];

    static Dialogue Say(string name, string about, params Speaker[] speakers) =>
        new(name, [.. speakers.Select((speaker, i) => Line(speaker, about, $"{name}/{i + 1}"))]);

    /// <summary>
    /// The first dialogue, which opens by asking whom the player looks for. The first quest starts with its first line and not at its end,
    /// because some players tap the stone without reading.
    /// </summary>
    static Dialogue Ask(string name, string about, params Speaker[] speakers)
    {
        var dialogue = Say(name, about, speakers);
        dialogue.lines[0] = dialogue.lines[0] with
        {
            questTitle = "whom",
            advanced = new()
            {
                lockBattle = true,
                genderEditor = true,
                startQuest = "quest_1_desc",
                fingeTutorialActive = FingerTutorial.IN_STONE,
            },
        };
        return dialogue;
    }

    static SerializableDialogue Line(Speaker speaker, string about, string words) =>
        new(speaker.Title, about, words, speaker.Who, speaker.Place, speaker.Voice);
}
