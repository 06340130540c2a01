namespace Ferrowick;

/// <summary>The pet of a duellist's first slot. It rides beside him on a tray with wings.</summary>
public sealed class DuelPet : SceneObject
{
    const float FullSize = 200;
    const float BobHeight = 12;

    /// <summary>It bobs in steps of this height, so that not every frame has to be drawn for it.</summary>
    const float BobStep = 2;
    const float BobSeconds = 1.6f;

    readonly Figure figure;
    readonly Vector2 place;
    float age;

    public DuelPet(Pet pet, DuelFighter owner)
        : base("FlyingPet")
    {
        PetName = pet.petName;
        place = owner.Home + (MainCanvas.Wide ? owner.Offset(-400, 220) : owner.Offset(-200, 560));
        age = owner.Mirrored ? BobSeconds / 3 : 0;
        figure = new Figure("Pet", "pet " + PetName)
        {
            Patient = true,
            Canvas = FullSize * DuelYard.Zoom,
            Mirrored = owner.Mirrored,
        };
        Children = [DuelProp.Tray.At(owner.Offset(0, 14), owner.Mirrored), figure];
        Shift = place;
    }

    public string PetName { get; }

    public void Cheer() => figure.Play("cheer");

    protected override void OnFrame()
    {
        age += World.Current.Game.Delta;

        Shift = place + new Vector2(0, BobStep * MathF.Round(BobHeight / BobStep * Motion.Wave(age, BobSeconds)));
    }
}
