using static Ferrowick.Staging;

namespace Ferrowick;

/// <summary>The picture in the dialog of the fast advance: the player rides his best mount, and the next two follow.</summary>
public sealed class GallopScene : SceneObject
{
    public const float SceneHeight = 380;
    const float PuffSeconds = 0.3f;
    const float DustAboveFeet = 84;

    /// <summary>How far behind a runner his dust begins, as a part of his size.</summary>
    const float DustBehind = 0.8f;

    /// <summary>The place of each runner's feet and his size, the leader first.</summary>
    static readonly (float X, float Feet, float Size)[] runners = [(600, 342, 270), (350, 322, 230), (116, 330, 190)];

    public GallopScene(float width)
        : base("Gallop")
    {
        Place = Place.Fill;
        Add(Decor("Art/gallop", 0, 0, width, SceneHeight));
        string[] mounts =
        [
            .. MainBehaviour
                .effectiveItems.Values.Where(item => item.slotType == ItemType.MOUNT && Hub.mountEvolves.ContainsKey(item.name))
                .OrderByDescending(mount => (mount.rarity, mount.Stars))
                .Select(mount => mount.name),
        ];
        string[] column =
        [
            (Hub.OwnLook with { mount = mounts.FirstOrDefault("") }).Recipe(),
            .. mounts.Skip(1).Select(mount => LookTables.mounts[mount]),
        ];
        foreach (var (who, (x, feet, size)) in column.Zip(runners).Reverse())
        {
            AddDust(x - DustBehind * size, feet - DustAboveFeet);
            Add(new Standing(who, x, feet, size).Walking());
        }
    }

    void AddDust(float x, float y)
    {
        var dust = Add(Decor("Art/dust", x, y, 140, 80));
        dust.Attach(
                new Animator
                {
                    Unscaled = true,
                    ["Puff"] = new(PuffSeconds, Puff) { Loops = true },
                }
            )
            .Play("Puff");

        void Puff(float t)
        {
            dust.Shift = new(-24 * t, 6 * t);
            dust.Opacity = 1 - Ease.In(t);
        }
    }
}
