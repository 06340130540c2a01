namespace Ferrowick;

/// <summary>What a thing in a pack does for the player. What letters and prizes can bring too is a reward as any other.</summary>
public sealed partial class MyIAPManager
{
    const int OrbIcons = 5;

    public static readonly IReadOnlyDictionary<string, PetRarity> Orbs = new OrderedDictionary<string, PetRarity>
    {
        ["orb_comum"] = PetRarity.COMUM,
        ["orb_incomum"] = PetRarity.INCOMUM,
        ["orb_epico"] = PetRarity.EPICO,
        ["orb_mitico"] = PetRarity.MITICO,
        ["orb_divino"] = PetRarity.DIVINDADE,
        ["orb_demoniaco"] = PetRarity.DEMONIACO,
    };

    static void Give(Good good, string from)
    {
        var (name, amount) = good;
        switch (name)
        {
            case "remove_ads":
                Videos.RemoveAds = true;
                break;
            case "free_name":
                Hub.alreadyChooseName = false;
                break;
            case "jutsu_amaterasu":
                Hub.HalfEnemies = true;
                ShowScrolls("Icons/scroll-half", from == name);
                break;
            case "jutsu_kage":
                Hub.DoubleTraveller = true;
                ShowScrolls("Icons/scroll-two", from == name);
                break;
            case "primordial_egg":
                for (var i = 0; i < amount; i++)
                    Hub.eggsQueued.Add(EggType.PRIMORDIAL);
                Hub.Calls.Won("Images/UI/Pets/tipos de ovos/PRIMORDIAL", "primordial_egg_earned", "");
                if (from == "mountly_pack_2")
                    FirebaseManager.instance?.SendPrimordialEgg();
                break;
            case "devil_fruit":
                for (var i = 0; i < amount; i++)
                    FruitOpenScreenManager.Show($"PURCHASE_{(from == "hiding_treasure" ? "HIDING" : "CHAMPION")}_TREASURE");
                break;
            case "shark" or "ice_wings" when MainBehaviour.effectiveItems[name] is { Has: true } owned: // who has it gets so many fragments instead
                Hub.Recieve("fragmento_ur", amount);
                if (owned.slotType == ItemType.MOUNT)
                    owned.Unlock();
                owned.EquipMount();
                break;
            case var _ when Orbs.TryGetValue(name, out var kind):
                Hub.AddOrbs(kind, amount, showWinEffect: false, delayedEffect: false);
                Hub.Calls.WinEffect(name, OrbIcons);
                break;
            default:
                Hub.Recieve(name, amount);
                break;
        }
    }

    static void ShowScrolls(string picture, bool alone)
    {
        if (alone)
            Hub.Calls.Won(picture, "scrolls_unlocked", "");
    }
}
