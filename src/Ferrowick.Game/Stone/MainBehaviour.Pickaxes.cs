namespace Ferrowick;

/// <summary>The magic pickaxes. Their times differ a little, so that they do not strike as one.</summary>
public sealed partial class MainBehaviour
{
    // csharpier-ignore
    public MagicPickaxe[] magicPickaxes { get; } =
    [
        new("t_anao_0013",       5.0f),
        new("t_anao_000056",     4.7f),
        new("t_anao_000000140",  5.3f),
        new("t_anao_0000094",    4.9f),
        new("t_anao_00029",      5.1f),
        new("t_anao_000072",     4.6f),
        new("t_anao_000000146",  5.4f),
        new("t_anao_000000168",  4.8f),
        new("t_anao_00000117",   5.2f),
    ];

    /// <summary>How many pickaxes the player owns, whether or not they have begun to strike.</summary>
    int MagicPickaxeCount() => magicPickaxes.Count(pickaxe => MagicPickAxeCheck(pickaxe.uid));

    public void MagicPickaxeHit(MagicPickaxe pickaxe)
    {
        if (rebirthing)
            return;
        var value = DwarfHitValue();
        AddRubies(value, showEffect: false);
        PossibilityCheck();
        touchCount++;
        Calls.PickaxeHit(pickaxe, value);
    }
}
