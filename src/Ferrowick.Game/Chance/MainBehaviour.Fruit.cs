namespace Ferrowick;

/// <summary>Odd fruits: each gives a talent that the player doesn't have yet.</summary>
public sealed partial class MainBehaviour
{
    /// <summary>In the order in which they were won.</summary>
    public List<string> unlockedInnateAbilities { get; set; } = [];
    public bool CheckNewSkillAlert { get; set; }

    /// <summary>Null when the player has them all. Whoever sells fruits asks <see cref="HasTalentLeft"/> first.</summary>
    InnateAbility? GetRandomInnateAbility()
    {
        var left = InnateAbility.Rows.Where(talent => !unlockedInnateAbilities.Contains(talent.attrName)).ToList();
        return left.Count == 0 ? null : World.Current.Device.Random.Pick(left);
    }

    public bool HasTalentLeft => unlockedInnateAbilities.Count < InnateAbility.Rows.Length;

    /// <summary>Grants a new talent and saves, so that it is kept even if the fruit is never eaten.</summary>
    /// <param name="winFrom">where the fruit comes from: "PVP_DROP", "MAIL_BOX" …</param>
    public InnateAbility? WinTalent(string winFrom)
    {
        if (GetRandomInnateAbility() is not { } talent)
            return null;
        unlockedInnateAbilities.Add(talent.attrName);
        CheckNewSkillAlert = true;
        FirebaseManager.instance?.SendDevilFruitControlLog(winFrom);
        SaveGameManager.instance?.Save(uploadToCloud: true, forceUpload: true);
        return talent;
    }
}
