namespace Ferrowick;

/// <summary>What other players learn of this one, beyond his look and his progress.</summary>
public sealed partial class MainBehaviour
{
    /// <summary>Where he heard of the game, or "".</summary>
    public string InstallReferrer { get; set; } = "";

    /// <summary>His score and rank letter as a duellist, "180;E", as they could last be read. "" before that.</summary>
    public string myPVPRankValues
    {
        get;
        set => field = PvpRank.Read(value) is null ? field : value;
    } = "";

    /// <summary>The letter that this score earns, "F" to "S".</summary>
    public string DuelLetter => PvpRank.GetRankByScore(PvpRank.ReadToShow(myPVPRankValues).Score);

    /// <summary>When the global log last announced a pack that he took, by the machine's clock.</summary>
    public DateTime lastBardsSing { get; set; }
}
