using System.Globalization;

namespace Ferrowick;

/// <summary>Players whom the game makes up.</summary>
public sealed partial record SocialPlayer
{
    const float ChanceOfOwnArms = 0.2f;
    const float ChanceOfNoWings = 0.9f;

    // The combat power of a made-up opponent stays near the player's own, and within these bounds.
    const int PowerSpread = 1000;
    const int LeastPower = 60;
    const int MostPower = 70_000;

    /// <summary>The least and the most combat power that the next made-up opponent may have.</summary>
    public static (int Least, int Most) PowerOfMadeUpOpponents => (PowerNearThePlayers(-PowerSpread), PowerNearThePlayers(PowerSpread));

    /// <summary>An opponent for a duel. He is about as strong as the player, and has his mount, wings, pets, talents and rank.</summary>
    public static SocialPlayer GenerateFakeHero()
    {
        var random = World.Current.Device.Random;
        var opponent = new SocialPlayer
        {
            name = NicknameGenerator.GenerateNickname(),
            socialName = NicknameGenerator.GenerateNickname(),
            maxReachedDay = Below(80_000),
            totalRebirths = Below(100),
            heroesCount = random.Range(0, Hub.heroes.Count),
            legendaries = random.Range(0, 4),
            iapLevel = random.Range(0, 6),
            hair = Hub.GetRandomValidHair,
            hairColor = random.Range(0, LookTables.hairColors.Length),
            skinColor = random.Range(0, LookTables.bodyColor.Length),
            evolution = random.Range(0, LookTables.playerEvolutions.Length),
            genre = random.Range(0, 2),
            mountedId = Hub.MountId,
            pvpScore = Hub.myPVPRankValues is "" ? "0;F" : Hub.myPVPRankValues,
            equippedPets = Hub.GetAllEquipedPetsString(),
            wing = Hub.wing,
            innateAbillities = string.Join(';', Hub.unlockedInnateAbilities),
        }.PerhapsArmed(random);
        return opponent with { totalDamage = PowerNearThePlayers(random.Range(-PowerSpread, PowerSpread)) };

        string Below(int end) => random.Range(0, end).ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>A stranger for the world boss's crowd. He has only a random look, and never a mount.</summary>
    public static SocialPlayer RandomizePlayer()
    {
        var random = World.Current.Device.Random;
        return new SocialPlayer
        {
            hair = random.Range(0, LookTables.hairs.Length),
            hairColor = random.Range(0, LookTables.hairColors.Length),
            skinColor = random.Range(0, LookTables.bodyColor.Length),
            evolution = random.Range(0, LookTables.playerEvolutions.Length),
            genre = random.Range(0, 2),
            mountedId = NoMount,
            wing = random.Value >= ChanceOfNoWings ? random.Range(0, LookTables.wings.Length) : 0,
        }.PerhapsArmed(random);
    }

    static int PowerNearThePlayers(int difference) => Math.Clamp(Hub.GetOnlineTotalStrenght(false) + difference, LeastPower, MostPower);

    SocialPlayer PerhapsArmed(RandomSource random) =>
        random.Value <= ChanceOfOwnArms
            ? this with
            {
                armor = random.Range(0, LookTables.allArmors.Length),
                weapon = random.Range(0, LookTables.weapons.Length),
            }
            : this;
}
