using Ferrowick.Format;

namespace Ferrowick;

// The records inside the save. The names of their members are written into the file too, and cannot change.

public enum EggType
{
    DEMONIC,
    ANGELIC,
    PRIMORDIAL,
}

/// <summary>One product that was granted.</summary>
public sealed class BuyedIap : IStored
{
    public string iapName = null!;
    public DateTime buyedDate;

    public void Members(IMembers each)
    {
        each.Next(ref iapName);
        each.Next(ref buyedDate);
    }
}

/// <summary>One duel that was fought.</summary>
public sealed class PVPHistoric : IStored
{
    public string uid = "",
        name = "";
    public DateTime duelDate;
    public bool win;
    public string offenseTitle = "",
        emojiTitle = "";
    public int exp;

    public void Members(IMembers each)
    {
        each.Next(ref uid);
        each.Next(ref name);
        each.Next(ref duelDate);
        each.Next(ref win);
        each.Next(ref offenseTitle);
        each.Next(ref emojiTitle);
        each.Next(ref exp);
    }
}

/// <summary>Another player as he sits in the bar.</summary>
public sealed partial class BarSocialPlayer : IStored
{
    public string pushUID = null!;
    public Dictionary<string, object> updates = [];

    public void Members(IMembers each)
    {
        each.Next(ref pushUID);
        each.Next(ref updates);
    }
}

/// <summary>An egg in its incubator. The file stores it as a tuple of five values.</summary>
public readonly record struct EggSettings(EggType eggType, double timeToHatch, int love, int growthLevel, DateTime timeStamp);
