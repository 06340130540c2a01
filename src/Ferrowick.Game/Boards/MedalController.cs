using System.Globalization;

namespace Ferrowick;

public enum MedalControllerType
{
    /// <summary>The player's own medal.</summary>
    SELF,

    /// <summary>The medal of a rank that is handed in.</summary>
    EXTERNAL,
}

/// <summary>
/// A buyer's small medal beside a name. It is empty for a player without a rank, and only a buyer sees the medals of others.
/// </summary>
public sealed class MedalController(string name, MedalControllerType controllerType) : Image(name)
{
    string externalValue = "";

    public bool HasMedal => Picture != "";

    /// <param name="external">a rank in digits; what follows a ";" is ignored</param>
    public void SetExternalValue(string external)
    {
        externalValue = external;
        UpdateMedals();
    }

    public void UpdateMedals() =>
        Picture = (controllerType == MedalControllerType.SELF ? Packs.GetCurrentIapMedal() : ExternalMedal())?.medalSmallImgPath ?? "";

    protected override void OnFrame()
    {
        if (controllerType == MedalControllerType.SELF)
            UpdateMedals();
    }

    protected override void OnEnabled()
    {
        if (controllerType == MedalControllerType.EXTERNAL)
            UpdateMedals();
    }

    Medal? ExternalMedal() =>
        int.TryParse(externalValue.Split(';')[0], CultureInfo.InvariantCulture, out var rank) && rank <= MyIAPManager.iapMedals.Count
            ? Packs.GetIapMedal(Math.Max(rank, 1) - 1, getFirstIndex: false)
            : null;
}
