namespace Ferrowick;

/// <summary>
/// The names of the sounds that talents, pets, wings and mounts have for themselves.
/// They are made on demand: a <see cref="DuelStage"/> wants those of its two duellists, and forgets them when it goes.
/// </summary>
public static class DuelSounds
{
    public static string OfTalent(string talent) => "talent_" + talent;

    public static string OfPet(string petName) => "pet_" + petName;

    public static string OfWings(string wingTag) => "wing_" + wingTag;

    public static string OfMount(string mount) => "mount_" + mount;

    /// <summary>All that this duellist may be heard with.</summary>
    public static IEnumerable<SoundClip> Of(Duellist duellist) => Names(duellist).Select(World.Current.Sounds.Find).OfType<SoundClip>();

    static IEnumerable<string> Names(Duellist duellist)
    {
        foreach (var talent in InnateAbility.Rows.Where(talent => duellist.HasTalent(talent.attrName)))
            yield return OfTalent(talent.attrName);
        foreach (var pet in duellist.Pets)
            yield return OfPet(pet.petName);
        if (duellist.WingTag.Length > 0)
            yield return OfWings(duellist.WingTag);
        if (LookTables.mounts.ContainsKey(duellist.Player.mountedIdWithoutLevel))
            yield return OfMount(duellist.Player.mountedIdWithoutLevel);
    }
}
