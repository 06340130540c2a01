/*
 * Whole duels are run from the first blow to the last without a stage. One is scripted and has
 * exact results; the other test draws 400 pairs of fighters by seed and checks only what must hold
 * for each duel, then the share of wins and the effects seen over all of them.
 */
namespace Ferrowick.Tests.Duels;

public class WholeDuelTests
{
    [Fact]
    public void Two_beginners_fight_to_the_end()
    {
        var duel = new Duel(Script.Player(), Script.Player(), Script.Draws());
        var seen = new List<Sight>();
        duel.Seen = seen.Add;
        // One blow of 40 a turn, and 6 healed every third: 21 turns of the player and 20 of the other
        Assert.Equal(80.55f, duel.ToTheEnd(), 2);
        // Life may end below zero. A took 20 blows and seven healings, 800 - 800 + 42 = 42; B took
        // 21 blows and six healings, 800 - 840 + 36 = -4.
        Assert.Equal((42, -4, true), (duel.A.curLife, duel.B.curLife, duel.Won));
        Assert.Equal(41, seen.Count(sight => sight is { Kind: SightKind.NUMBER, Amount: 40 }));
        Assert.Single(seen, sight => sight.Name == PoseId.Die && sight.At == duel.B);
    }

    [Fact]
    public void Every_duel_ends()
    {
        var talents = InnateAbility.Rows.Select(talent => talent.attrName).ToList();
        var pets = PetTable.Rows.Select(pet => pet.petName).ToList();
        var (wins, seen) = (0, new HashSet<string>());
        for (var seed = 0; seed < 400; seed++)
        {
            // Both fighters come from this one source, one after the other, so they differ from
            // each other but are the same in every run. The duel has its own source with the same
            // seed.
            var random = new Random(seed);
            SocialPlayer Anyone() =>
                new()
                {
                    totalDamage = random.Next(70_000),
                    innateAbillities = string.Join(';', talents.Where(_ => random.Next(2) == 0)),
                    equippedPets = string.Concat(
                        Enumerable.Range(1, 5).Select(slot => $"{pets[random.Next(pets.Count)]};{random.Next(51)};{slot}|")
                    ),
                };
            var duel = new Duel(Anyone(), Anyone(), new(seed)) { Seen = sight => seen.Add(sight.Name) };
            Assert.InRange(duel.ToTheEnd(), 2, 3600);
            Assert.True(duel.AnyoneDied);
            Assert.Equal(duel.A.curLife > 0, duel.Won);
            if (duel.Won)
                wins++;
        }
        // Between 30 and 70 percent of the 400 duels, so neither side may be favoured much by
        // going first or second.
        Assert.InRange(wins, 120, 280);
        // The listed effects must all have been seen at least once over the 400 duels; others may
        // be there too.
        Assert.Superset(
            new HashSet<string>
            {
                EffectId.TitanStamps,
                EffectId.Of(TalentId.Battousai),
                EffectId.FishHits,
                EffectId.PickaxeHitsHard,
                EffectId.Breakfast,
                EffectId.Domain,
                EffectId.Of(TalentId.Kawarimi),
                EffectId.Counter,
                EffectId.Block,
                EffectId.WeaponBreaks,
                EffectId.Of(TalentId.FirstAid),
            },
            seen
        );
    }
}
