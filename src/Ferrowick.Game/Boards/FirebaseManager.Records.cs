using System.Globalization;

namespace Ferrowick;

/// <summary>The public records of the players: reading another's, and publishing one's own.</summary>
public sealed partial class FirebaseManager
{
    const string Records = "000-Social";
    public const float BetweenRecordTries = 3;
    const string CombatPowers = "000-CPList";

    /// <summary>Reads a player's public record. The answer is null if he has none, or if the read fails.</summary>
    public void PegarInformacoesDoPlayer(string userId, Action<SocialPlayer?> callback)
    {
        if (initialized)
            database.Get(
                $"{Records}/{ValidadeName(userId)}",
                record => callback(record is { Exists: true } ? SocialPlayer.FromRecord(record) : null)
            );
    }

    /// <summary>
    /// Reads a player's record for something that shows him, and asks again as long as the cloud does not answer and that is still there.
    /// </summary>
    public void PegarInformacoesDoPlayer(string userId, SceneObject shownOn, Action<SocialPlayer?> callback)
    {
        database.Get(
            $"{Records}/{ValidadeName(userId)}",
            record =>
            {
                if (record is null && !shownOn.Destroyed)
                    After(World.Current.Real, BetweenRecordTries, () => PegarInformacoesDoPlayer(userId, shownOn, callback));
                else
                    callback(record is { Exists: true } ? SocialPlayer.FromRecord(record) : null);
            }
        );
    }

    /// <summary>The player as others meet him, made without asking the cloud.</summary>
    public SocialPlayer GetMyOwnSocial() =>
        new()
        {
            uid = GetUserID,
            name = Hub.playerName,
            socialName = GetUserName,
            maxReachedDay = BestDay(0).ToString(CultureInfo.InvariantCulture),
            maxReachedDayForest = BestDay(1).ToString(CultureInfo.InvariantCulture),
            maxReachedDaySnow = BestDay(2).ToString(CultureInfo.InvariantCulture),
            totalRebirths = Hub.TotalRebirths.ToString(CultureInfo.InvariantCulture),
            heroesCount = Hub.HeroCount(),
            legendaries = Hub.HeroCount(Rarity.LENDARIO),
            hair = Hub.hair,
            hairColor = Hub.hair_color,
            skinColor = Hub.skin_color,
            evolution = Hub.evolution_id,
            genre = Hub.genre,
            wing = Hub.wing,
            armor = Hub.OwnLook.armor,
            weapon = Hub.OwnLook.weapon,
            iapLevel = Packs.GetIapLevel,
            totalDamage = Hub.GetOnlineTotalStrenght(false),
            mountedId = string.Create(CultureInfo.InvariantCulture, $"{Hub.MountId};{Hub.MountLevel}"),
            installReffer = Hub.InstallReferrer,
            innateAbillities = string.Join(';', Hub.unlockedInnateAbilities),
            titles = string.Join(';', Hub.titles),
            title = Hub.title,
            borda = Hub.borda,
            equippedPets = Hub.GetAllEquipedPetsString(),
        };

    /// <summary>
    /// Publishes the player's record and sends his scores, unless the cloud's copy has gone on without this game: others see him as he is there,
    /// until he chooses this one.
    /// </summary>
    /// <param name="result">hears whether the cloud has his record. It is not called in the two cases that <see cref="Publish"/> names</param>
    public void SendPlayerSocialStats(Action<bool>? result = null)
    {
        if (SaveGameManager.IsPreferred)
            Publish(result);
        else if (initialized)
            CanOverwriteCloudSave(
                (float)Hub.playtime,
                answer =>
                {
                    if (answer == MayOverwrite)
                        Publish(result);
                    else
                        result?.Invoke(answer == CloudGameWentOn);
                }
            );
    }

    /// <summary>
    /// Publishes the record and the scores without comparing the copy first, for a caller that has just done so or need not.
    /// While the player is trying on looks, and before the cloud has answered once, nothing is sent and <paramref name="result"/> is not called.
    /// </summary>
    public void Publish(Action<bool>? result = null)
    {
        if (!initialized || NewCustomScreenManager.instance != null)
            return;
        if (!Authenticated)
        {
            result?.Invoke(false);
            return;
        }
        var me = GetMyOwnSocial();
        var update = PublicRecord(me).ToDictionary(entry => $"{Records}/{me.uid}/{entry.Key}", entry => entry.Value);
        update[$"{CombatPowers}/{me.uid}"] = me.totalDamage;
        database.Update(update, result);
        if (!IsAllowedVersion())
            return;
        EnviarPontuacao(me.uid, Fame.OfThePlayer(), isDayPontuation: false);
        EnviarPontuacao(me.uid, Math.Max(Battle.Day, BestDay(Lands.CurrentExpedition)), isDayPontuation: true);
    }

    Dictionary<string, object?> PublicRecord(SocialPlayer me) =>
        new()
        {
            ["UID"] = me.uid,
            ["DeviceID"] = GetDeviceID,
            ["Version"] = device.Version,
            ["MaxGold"] = Hub.totalgold,
            ["Name"] = me.name,
            ["SocialName"] = me.socialName,
            ["MaxDay"] = BestDay(0),
            ["MaxDayForest"] = BestDay(1),
            ["MaxDaySnow"] = BestDay(2),
            ["Rebirth"] = Hub.TotalRebirths,
            ["Playtime"] = (int)Hub.playtime,
            ["Heroes"] = me.heroesCount,
            ["Legendaries"] = me.legendaries,
            ["IapLevel"] = me.iapLevel,
            ["Class"] = me.evolution,
            ["Origin"] = me.installReffer,
            ["SkinData/Hair"] = me.hair,
            ["SkinData/HairColor"] = me.hairColor,
            ["SkinData/SkinColor"] = me.skinColor,
            ["SkinData/Evolution"] = me.evolution,
            ["SkinData/Genre"] = me.genre,
            ["SkinData/Mounted"] = me.mountedId,
            ["SkinData/Wing"] = me.wing,
            ["SkinData/Armor"] = me.armor,
            ["SkinData/Weapon"] = me.weapon,
            ["TotalDamage"] = me.totalDamage,
            ["InnateAbillities"] = me.innateAbillities,
            ["Titles"] = me.titles,
            ["CurTitle"] = me.title,
            ["Borda"] = me.borda,
            ["EquippedPets"] = me.equippedPets,
        };

    static int BestDay(int region) => Lands.MaxReachedDayExpeditions.GetValueOrDefault(region);
}
