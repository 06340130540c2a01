namespace Ferrowick;

/// <summary>The names of a duel's random draws that decide about no attribute, talent or pet.</summary>
public static class DuelDraw
{
    public const string Mount = "mount";
    public const string Wings = "wings";

    /// <summary>Whether a chain of blows or of projectiles goes on.</summary>
    public const string NextAttack = "next_attack";

    public const string FatalPickaxe = "fatal_pickaxe";
    public const string PickaxeBleeds = "pickaxe_bleeds";
    public const string ForcedBleed = "forced_bleed";

    /// <summary>How likely it is that a laceration is given back.</summary>
    public const string LacerationBack = "laceration_back";
}
