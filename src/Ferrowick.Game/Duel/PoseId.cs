/*
 * Names the poses as constant strings, which a blow hands to the duel together with the duellist
 * who takes them: a dodged blow sends Dodge, whose text is Miss, for the defender.
 */
namespace Ferrowick;

/// <summary>How a duellist moves, as a duel tells it to its spectators.</summary>
public static class PoseId
{
    public const string Idle = "Idle";
    public const string Run = "Go";
    public const string QuickRun = "BattousaiGo";
    public const string Attack = "Attack";
    public const string RunBack = "Out";
    public const string QuickRunBack = "BattousaiReturn";
    public const string Dodge = "Miss";
    public const string Flinch = "Damage2";
    public const string ThrownUp = "Damage3";
    public const string Triumph = "CharacterShinnyWhite";
    public const string OpenWings = "WingAtk";
    public const string Die = "Die";
}
