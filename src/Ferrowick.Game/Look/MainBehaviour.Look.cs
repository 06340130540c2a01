namespace Ferrowick;

/// <summary>How the player's own fighter looks: what was chosen, what is owned, and the stage that his level has reached.</summary>
public sealed partial class MainBehaviour
{
    // Chosen: positions in the tables
    public int genre { get; set; }                              // 0 he, 1 she
    public int hair { get; set; }
    public int hair_color { get; set; }
    public int skin_color { get; set; }
    public int armor { get; set; }
    public int weapon { get; set; }
    public int wing => Math.Max(0, Array.FindIndex(LookTables.wings, wings => wings.wingTag == WingId));
    public int evolution_id { get; set; }

    /// <summary>The chosen armor and weapon are worn, not those of his level.</summary>
    public bool applyLook { get; set; }

    // Owned, by tag
    public List<string> buyedHairColors { get; set; } = ["Red", "Blue", "Green", "Loiro", "Black", "White"];
    public List<string> buyedBodyColor { get; set; } = [.. LookTables.bodyColor.Select(colour => colour.colorTag)];

    public bool Mounted => MountId is not ("" or "null");

    /// <summary>His line of the cast. It changes when the look does, and every picture of him with it.</summary>
    public string OwnRecipe
    {
        get
        {
            var now = new PlayerLook(genre, hair, hair_color, skin_color, evolution_id, applyLook ? armor : -1, applyLook ? weapon : -1, wing, MountId);
            if (now != drawnLook || field == null) (drawnLook, field) = (now, now.Recipe());
            return field;
        }
    }
    PlayerLook drawnLook;

    /// <summary>His fighter has gained levels: perhaps he dresses better now.</summary>
    void CheckEvolution()
    {
        var stage = Array.FindIndex(LookTables.playerEvolutions, stage => stage.Fit());
        if (stage < 0 || stage == evolution_id) return;
        evolution_id = stage;
        Calls.PlayerEvolved(LookTables.playerEvolutions[stage]);
        if (stage == 14) Calls.Achievement("achievement_shadow_monarch");
    }
}
