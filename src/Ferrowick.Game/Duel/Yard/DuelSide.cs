namespace Ferrowick;

/// <summary>All that the screen shows of one duellist.</summary>
public sealed class DuelSide
{
    public DuelSide(Duellist duellist, bool onTheRight)
    {
        Fighter = new(duellist, facesLeft: onTheRight);
        Words = new(Fighter);
        Panel = new(duellist, onTheRight);
        Helper = HelperEntity.Of(Fighter);
        Pet = duellist.Flying is { } pet ? new(pet, Fighter) : null;
    }

    public DuelFighter Fighter { get; }
    public DuelWords Words { get; }
    public DuelPanel Panel { get; }
    public HelperEntity? Helper { get; }
    public DuelPet? Pet { get; }

    /// <summary>He and his pet come into the ring. His mount waits outside.</summary>
    public void Enter(DuelYard yard)
    {
        yard.fighters.Add(Fighter).Enter();
        yard.words.Add(Words);
        if (Helper is not null)
            yard.fighters.Add(Helper);
        if (Pet is not null)
            yard.ground.Add(Pet).Animate(0.3f, t => Pet.Scale = new(Motion.Popping(t)));
    }

    /// <summary>A pet cheers when it has done its part, on its tray or on the shelf.</summary>
    public void CheerPet(string petName)
    {
        if (Pet?.PetName == petName)
            Pet.Cheer();
        else
            Panel.Statuses.CheerPet(petName);
    }
}
