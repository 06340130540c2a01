using System.Globalization;
using Ferrowick.Cloud;

namespace Ferrowick;

/// <summary>
/// The global log: what the game tells all other players of this player's deeds. A line that can't be written is not tried again.
/// </summary>
public sealed partial class FirebaseManager
{
    public const string GlobalLog = "000-GlobalChat";
    const string ChestLog = "000-ChestLog";
    static readonly TimeSpan BardsRest = TimeSpan.FromMinutes(30);

    static string OwnMedal => Packs.GetIapLevel.ToString(CultureInfo.InvariantCulture);
    static string OwnRank => MainCanvas.instance!.globalRank.Value;
    static string RankPrefix => $"<color=#f5b40e>[{OwnRank}]</color>";

    /// <summary>The name as it stands in the lines of both chats.</summary>
    public string NameInLines => ForeignText.Name(GetUserName);
    string BothNames => $"{NameInLines};{ForeignText.Name(Hub.playerName)}";

    /// <summary>Rare finds are told only by a signed-in player whose version may meet others.</summary>
    bool MayTellOfFinds => initialized && Authenticated && IsAllowedVersion();

    /// <param name="user">what stands before the line, or "" for one without a sender</param>
    /// <param name="medals">the sender's rank as a buyer, in digits</param>
    void SendChatMessage(string user, string medals, string message)
    {
        if (initialized)
            database.Push(GlobalLog, ChatRecord(user, medals == "0" ? "" : medals, message));
    }

    /// <summary>Announces a pack that the player took, as the bard's song. It does so at most once in half an hour.</summary>
    void SendBardsSing()
    {
        if (!initialized || (device.Now() - Hub.lastBardsSing).Duration() < BardsRest)
            return;
        Hub.lastBardsSing = device.Now();
        Announce("purchase_bard_text");
    }

    public void _SendSecretChest() => WhenInitialized(() => Announce("player_found_treasure_bar"));

    public void _SendDevilFruit() => WhenInitialized(() => Announce("player_got_devil_fruit"));

    public void _SendRankS() => WhenInitialized(() => Announce("message_rankS_globallog"));

    public void SendDragonTamed() => Announce("message_buydragon_globallog");

    public void SendFindQueenPanties() => Announce("message_queenpantie_globallog");

    public void SendMeteorDie() => SendDeed($"meteor_d_dice_got;{BothNames}");

    public void SendPrimordialEgg() => SendDeed($"PVPPets/globallog_primordialbuy;{BothNames}");

    /// <summary>An ultra-rare hero has gained a star.</summary>
    public void SendEvolution(int stars)
    {
        if (Reachable)
            SendDeed(string.Create(CultureInfo.InvariantCulture, $"player_evolve_just_now;{stars - 1};{stars}"));
    }

    /// <summary>Tells of a hero from a chest, if he is ultra-rare or legendary.</summary>
    public void LogChest(Hero hero)
    {
        if (hero.rarity is not (Rarity.ULTRA_RARO or Rarity.LENDARIO))
            return;
        var line = ChestLine(hero.rarity == Rarity.LENDARIO ? "le_hero" : "ur_hero");
        TellOfFind(line, line);
    }

    /// <summary>Tells of a pet from an egg, if it is one of the rarest. The log says more of a secret one than the toast does.</summary>
    public void LogEgg(Pet pet)
    {
        var prize = pet.petRarity switch
        {
            PetRarity.DIVINDADE => "PVPPets/globallog_petdivine",
            PetRarity.DEMONIACO => "PVPPets/globallog_petdemoniac",
            PetRarity.SECRET => "PVPPets/globallog_petprimordial",
            PetRarity.ULTRA_SECRET => ChatLine.SecretPrize,
            _ => null,
        };
        if (prize == null)
            return;
        var message = (pet.petRarity, pet.petName) switch
        {
            (PetRarity.ULTRA_SECRET, _) => Keyed("PVPPets/globallog_ultrasecreto"),
            (PetRarity.SECRET, "Eren") => Keyed("PVPPets/globallog_petyeager"),
            (PetRarity.SECRET, "Bestial") => Keyed("PVPPets/globallog_petbestial"),
            (PetRarity.SECRET, "Samurai") => Keyed("PVPPets/globallog_petghostsamurai"),
            (PetRarity.SECRET, "Armor") => Keyed("PVPPets/globallog_petfallenking"),
            (PetRarity.SECRET, _) => null,
            _ => ChestLine(prize),
        };
        TellOfFind(ChestLine(prize), message);

        string Keyed(string key) => $"{key};{NameInLines};{NameInLines}";
    }

    string ChestLine(string prize) => $"{NameInLines};player_got;{prize}";

    void TellOfFind(string chestLine, string? message)
    {
        if (!MayTellOfFinds)
            return;
        database.Set($"{ChestLog}/chest", chestLine);
        if (message != null)
            SendChatMessage(RankPrefix, OwnMedal, message);
    }

    void Announce(string key) => SendChatMessage("", "", $"{key};{BothNames}");

    void SendDeed(string message) => SendChatMessage(NamedPrefix(afterName: " "), OwnMedal, message);

    string NamedPrefix(string afterName) => $"<color=#f5b40e>[{OwnRank}] </color><color=#00ddc1>{NameInLines}{afterName}</color>";

    public static Dictionary<string, object?> ChatRecord(string user, string medals, string message) =>
        new()
        {
            ["user"] = $"{user};{medals}",
            ["message"] = message,
            ["timestamp"] = ServerTime.Stamp,
        };

    void WhenInitialized(Action send)
    {
        Start(Steps());

        IEnumerator<Wait> Steps()
        {
            while (!initialized)
                yield return Wait.RealSeconds(BetweenTries);
            send();
        }
    }
}
