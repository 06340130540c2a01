namespace Ferrowick;

/// <summary>The player's name and look: what he has chosen, and the stage that his fighter's level has reached.</summary>
public sealed partial class MainBehaviour
{
    /// <summary>The name of a player who has not chosen one.</summary>
    public const string DefaultName = "Player";

    /// <summary>The name of the border and of the title that stand for having none.</summary>
    public const string NoOrnament = "none";
    public const string DefaultBackground = "background_arena";

    const int LastStage = 14;
    const int WardrobeLevel = 1000;
    const int LookChangeDay = 100;

    PlayerLook lookOfOwnRecipe;

    /// <summary><see cref="PlayerLook.Male"/> or <see cref="PlayerLook.Female"/>.</summary>
    public int genre { get; set; }

    // Positions in the tables of LookTables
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

    /// <summary>The chosen armor and weapon are worn instead of those of the fighter's stage.</summary>
    public bool applyLook { get; set; }

    // The ornaments, by name
    public string title { get; set; } = "";
    public string borda
    {
        get;
        set => field = value is "" ? NoOrnament : value;
    } = NoOrnament;
    public string background
    {
        get;
        set => field = value is "" or "arena" ? DefaultBackground : value;
    } = DefaultBackground;

    public string playerName { get; set; } = "";

    /// <summary>The free change of name has been used.</summary>
    public bool alreadyChooseName { get; set; }

    /// <summary>The name screen has been opened since the game started.</summary>
    public bool chooseNameWindowsChecked { get; set; }

    /// <summary>His name on his own screens. Until he has chosen one it is "You", while others read "Player".</summary>
    public string ShownName => playerName is "" or DefaultName ? World.Current.Texts["Heroes/player"] : playerName;

    /// <summary>Armors and weapons can be chosen. Once the fighter has reached the level, a rebirth does not lock them again.</summary>
    public bool WardrobeOpen => mainHeroAlreadyGet1000 || HeroCount("player") >= WardrobeLevel;

    /// <summary>A free change of name or a free look is waiting: the player's row shows a dot.</summary>
    public bool OffersLook => MayChangeLook && (OffersName || CanUnlockAnyCustom);

    /// <summary>The player has come far enough to change his name and his look.</summary>
    public bool MayChangeLook =>
        Lands.MaxReachedDayExpeditions.GetValueOrDefault(0) >= LookChangeDay || Story.finishedQuests.Contains("task10_tile");

    bool OffersName => !alreadyChooseName && !chooseNameWindowsChecked;

    /// <summary>The chosen look of a kind. Where none is chosen, it is the first of the table.</summary>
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
            CustomItemType.BORDER => Named(borda),
            CustomItemType.TITLES => Named(title),
            _ => Named(background),
        };

        Cosmetic Named(string name) => Array.Find(looks, look => look.name == name) ?? looks[0];
    }

    /// <summary>Puts a look on, whether the player owns it or not.</summary>
    public void Wear(Cosmetic look)
    {
        switch (look.kind)
        {
            case CustomItemType.SKIN_COLOR:
                skin_color = look.Position;
                break;
            case CustomItemType.HAIR_COLOR:
                hair_color = look.Position;
                break;
            case CustomItemType.HAIR_STYLE:
                hair = look.Position;
                break;
            case CustomItemType.ARMOR_SKIN:
                armor = look.Position;
                break;
            case CustomItemType.WEAPON_SKIN:
                weapon = look.Position;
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
        new(
            genre,
            hair,
            hair_color,
            skin_color,
            evolution_id,
            applyLook ? armor : PlayerLook.OfStage,
            applyLook ? weapon : PlayerLook.OfStage,
            wing,
            MountId,
            liteMode
        );

    /// <summary>The recipe of the player's figure. It is read every frame, so it is made anew only when the look has changed.</summary>
    public string OwnRecipe
    {
        get
        {
            var now = OwnLook;
            if (now != lookOfOwnRecipe || field == null)
            {
                lookOfOwnRecipe = now;
                field = now.Recipe();
            }
            return field;
        }
    }

    public string OwnRecipeOnFoot => (OwnLook with { mount = "" }).Recipe();

    public PlayerEvolution? NextEvolution => Array.Find(LookTables.playerEvolutions, stage => stage.reachLevelMin > HeroCount("player"));

    /// <summary>Moves the fighter to the stage that fits his level, and announces a new one.</summary>
    void CheckEvolution()
    {
        var stage = Array.FindIndex(LookTables.playerEvolutions, stage => stage.Fit());
        if (stage < 0 || stage == evolution_id)
            return;
        evolution_id = stage;
        Calls.PlayerEvolved(LookTables.playerEvolutions[stage]);
    }
}
