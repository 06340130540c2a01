namespace Ferrowick;

/// <summary>One rank's medal.</summary>
public sealed record Medal(string medalName, string medalSmallImgPath, string medalBigImgPath);

/// <summary>
/// The player's standing as a buyer: each pack brings experience, and with it ranks and their medals. The rank never falls.
/// </summary>
public sealed partial class MyIAPManager
{
    /// <summary>From this rank on a buyer belongs to the Secret Order.</summary>
    public const int ChatRank = 3;

    /// <summary>A saved rank above this is taken for damaged, and the player starts again without a rank.</summary>
    const int HighestSaneRank = 10;

    /// <summary>The experience at which each rank begins. The last number only ends the highest rank.</summary>
    static readonly int[] iapLevelList = [4, 14, 29, 100, 500, 1000, 2000, 5000, 10000];

    /// <summary>The number in the name of each rank's large picture.</summary>
    static readonly int[] pictureNumbers = [15, 14, 16, 11, 10, 13, 12, 9];

    public static IReadOnlyList<Pack> Iaps => PackTable.Rows;
    public static IReadOnlyList<Medal> iapMedals { get; } =
    [
        .. pictureNumbers.Select(
            (number, i) =>
                new Medal(
                    $"medal_{i + 1}",
                    $"Images/UI/IapRankScreen/medal_{i + 1}_low",
                    $"Images/UI/IapRankScreen/Asset {number}medalhas_rei"
                )
        ),
    ];

    public int IapExp { get; set; }
    public int IapLevel
    {
        get;
        set
        {
            field = value;
            if (value >= ChatRank)
                FirebaseManager.instance?.InitializeSecretOrderChat();
        }
    }

    /// <summary>The rank that features ask for. A player who was let into the Secret Order counts as having its rank.</summary>
    public int GetIapLevel => Hub.globalOrderAcess ? Math.Max(IapLevel, ChatRank) : IapLevel;

    public Medal? GetCurrentIapMedal() => IapLevel >= 1 && IapLevel <= iapMedals.Count ? iapMedals[IapLevel - 1] : null;

    /// <summary>
    /// The medal of rank <paramref name="index"/> + 1. A player without a rank gets none, unless <paramref name="getFirstIndex"/> is set.
    /// </summary>
    public Medal? GetIapMedal(int index, bool getFirstIndex) => getFirstIndex || IapLevel > 0 ? iapMedals[Math.Max(0, index)] : null;

    public void AddExp(int exp)
    {
        IapExp += exp;
        CheckIapLevel(showLayout: true);
    }

    public void AddIap(string purchase, bool showLayout)
    {
        IapExp += Pack.Find(purchase)?.exp ?? 0;
        CheckIapLevel(showLayout);
    }

    public void CheckIapLevel(bool showLayout)
    {
        var before = IapLevel;
        if (before is < 0 or > HighestSaneRank)
            before = IapExp = IapLevel = 0;
        for (var rank = 1; rank < iapLevelList.Length; rank++)
            if (IapExp >= iapLevelList[rank - 1] && IapExp < iapLevelList[rank])
                IapLevel = rank;
        if (!showLayout || IapLevel <= before)
            return;

        // A jump over several ranks shows the old rank's medal first.
        var first = IapLevel == before + 1 ? IapLevel : Math.Max(1, before);
        for (var rank = first; rank <= IapLevel; rank++)
            Hub.Calls.MedalWon(rank);
    }
}
