namespace Ferrowick;

/// <summary>How the player's own fighter looks: what was chosen, what is owned, and the stage that his level has reached.</summary>
public sealed partial class MainBehaviour
{
    /// <summary>The name of a player who has not chosen one.</summary>
    public const string DefaultName = "Player";
    const int LastStage = 14;

    // Chosen: positions in the tables
    public int genre { get; set; } // 0 he, 1 she
    public int hair { get; set; }
    public int hair_color { get; set; }
    public int skin_color { get; set; }
    public int armor { get; set; }
    public int weapon { get; set; }
    public int wing => Math.Max(0, Array.FindIndex(LookTables.wings, wings => wings.wingTag == WingId));
    public int evolution_id
    {
        get;
        set
        {
            field = value;
            if (value == LastStage)
                ReportAchievement("achievement_shadow_monarch");
        }
    }

    /// <summary>The chosen armor and weapon are worn, not those of his level.</summary>
    public bool applyLook { get; set; }

    // and names, for what stands on his card
    public string title { get; set; } = "";
    public string borda
    {
        get;
        set => field = value is "" ? "none" : value;
    } = "none";
    public string background
    {
        get;
        set => field = value is "" or "arena" ? "background_arena" : value;
    } = "background_arena";

    // Who he is
    public string playerName { get; set; } = "";
    public bool alreadyChooseName { get; set; } // the free change is used
    public bool chooseNameWindowsChecked { get; set; } // since the game was opened

    public string ShownName => playerName.Length > 0 ? playerName : World.Current.Texts["Heroes/player"];

    /// <summary>Once his fighter has been that good, he may dress as he likes for ever.</summary>
    public bool WardrobeOpen => mainHeroAlreadyGet1000 || HeroCount("player") >= 1000;

    /// <summary>His name or his looks want to be seen to.</summary>
    public bool OffersLook => MayChangeLook && (OffersName || CanUnlockAnyCustom);

    /// <summary>By now he has made a name for himself, and may choose it and his looks.</summary>
    public bool MayChangeLook => Lands.MaxReachedDayExpeditions.GetValueOrDefault(0) >= 100 || Story.finishedQuests.Contains("task10_tile");

    public bool OffersName => MayChangeLook && !alreadyChooseName && !chooseNameWindowsChecked;

    /// <summary>The look of that kind that he has on.</summary>
    public Cosmetic Worn(CustomItemType kind)
    {
        var looks = LookTables.All(kind);
        return kind switch
        {
            CustomItemType.SKIN_COLOR => looks[skin_color],
            CustomItemType.HAIR_COLOR => looks[hair_color],
            CustomItemType.HAIR_STYLE => looks[hair],
            CustomItemType.ARMOR_SKIN => looks[Math.Max(0, armor)],
            CustomItemType.WEAPON_SKIN => looks[Math.Max(0, weapon)],
            _ => Array.Find(
                looks,
                look =>
                    look.name
                    == (
                        kind == CustomItemType.BORDER ? borda
                        : kind == CustomItemType.TITLES ? title
                        : background
                    )
            ) ?? looks[0],
        };
    }

    /// <summary>Puts it on, his or not.</summary>
    public void Wear(Cosmetic look)
    {
        var at = Array.IndexOf(LookTables.All(look.kind), look);
        switch (look.kind)
        {
            case CustomItemType.SKIN_COLOR:
                skin_color = at;
                break;
            case CustomItemType.HAIR_COLOR:
                hair_color = at;
                break;
            case CustomItemType.HAIR_STYLE:
                hair = at;
                break;
            case CustomItemType.ARMOR_SKIN:
                armor = at;
                break;
            case CustomItemType.WEAPON_SKIN:
                weapon = at;
                break;
            case CustomItemType.BORDER:
                borda = look.name;
                break;
            case CustomItemType.TITLES:
                title = look.name;
                break;
            case CustomItemType.BACKGROUNDS:
                background = look.name;
                break;
        }
    }

    public bool Mounted => MountId is not ("" or "null");

    public PlayerLook OwnLook =>
        new(genre, hair, hair_color, skin_color, evolution_id, applyLook ? armor : -1, applyLook ? weapon : -1, wing, MountId, liteMode);

    /// <summary>His line of the cast. It changes when the look does, and every picture of him with it.</summary>
    public string OwnRecipe
    {
        get
        {
            var now = OwnLook;
            if (now != drawnLook || field == null)
            {
                drawnLook = now;
                field = now.Recipe();
            }
            return field;
        }
    }

    public string OwnRecipeOnFoot => (OwnLook with { mount = "" }).Recipe();
    PlayerLook drawnLook;

    /// <summary>His fighter has gained levels: perhaps he dresses better now.</summary>
    void CheckEvolution()
    {
        var stage = Array.FindIndex(LookTables.playerEvolutions, stage => stage.Fit());
        if (stage < 0 || stage == evolution_id)
            return;
        evolution_id = stage;
        Calls.PlayerEvolved(LookTables.playerEvolutions[stage]);
    }
}
