namespace Ferrowick;

/// <summary>All that the screen shows of one duellist.</summary>
public sealed class DuelSide
{
    /// <summary>Seconds before the same pet is shown again. Some have a hand in every blow.</summary>
    const float PetRests = 4;

    // The hop of a pet that comes down from the shelf.
    const float PetStays = 0.8f;
    const float HopSeconds = 0.4f;
    const float HopHeight = 60;
    const int HoppingPlaces = 4;
    const float BetweenHoppingPlaces = 115;

    readonly Dictionary<string, double> petsRestUntil = [];
    int hops;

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

    /// <summary>
    /// Shows that a pet has acted: it makes its sound, and cheers on its tray or comes down from the shelf for a hop beside its owner.
    /// </summary>
    public void ShowPet(string petName, DuelYard yard)
    {
        var now = World.Current.Game.Now;
        if (petsRestUntil.TryGetValue(petName, out var rested) && now < rested)
            return;
        petsRestUntil[petName] = now + PetRests;
        Hub.Calls.Sound(DuelSounds.OfPet(petName));
        if (Pet?.PetName == petName)
        {
            Pet.Cheer();
            return;
        }
        Panel.Statuses.CheerPet(petName);
        var place = NextHoppingPlace();
        var pet = yard.effects.Add(DuelProp.Pet(petName).At(place, Fighter.Mirrored));
        pet.PopAndFade(PetStays, age => pet.Shift = place + Fighter.Offset(0, HopHeight * Motion.ThereAndBack(age / HopSeconds)));
    }

    /// <summary>Pets that act together stand in a row: behind their owner's place in landscape, in front of it in portrait.</summary>
    Vector2 NextHoppingPlace()
    {
        var back = (hops++ % HoppingPlaces) * BetweenHoppingPlaces;
        var first = MainCanvas.Wide ? new Vector2(-150, 50) : new Vector2(90, -70);
        return Fighter.Home + Fighter.Offset(first.X - back, first.Y);
    }
}
