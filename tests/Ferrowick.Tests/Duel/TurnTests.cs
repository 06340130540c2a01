/*
 * Single talents, wings, mounts and counters are checked by the numbers that a whole duel tells.
 * Fight gives both duellists scripted draws, runs the duel to its end and returns the sights in
 * order, with the numbers over each side; the tests then look at the first few numbers or at the
 * sights between two marks. A blow between beginners does 40 unless a draw says otherwise, and a
 * healing is a negative number, such as the regular -6. Draws of one name are used up in the order
 * in which they are given.
 */
namespace Ferrowick.Tests.Duels;

/// <summary>What happens in a turn besides the blows.</summary>
public class TurnTests
{
    /// <summary>What was seen of a whole duel between beginners, with all numbers over one of them.</summary>
    static (Duel Duel, List<Sight> Seen, int[] AtA, int[] AtB) Fight(SocialPlayer a, SocialPlayer b, string draws)
    {
        var (duel, seen) = (new Duel(a, b, Script.Draws(draws)), new List<Sight>());
        duel.Seen = seen.Add;
        duel.ToTheEnd();
        int[] Numbers(Duellist at) =>
            [.. seen.Where(sight => sight.Kind == SightKind.NUMBER && sight.At == at).Select(sight => sight.Amount)];
        return (duel, seen, Numbers(duel.A), Numbers(duel.B));
    }

    /// <summary>
    /// The numbers are those over the opponent, from the start of the duel. Kaioken doubles one
    /// blow, 80 40 40, but with the pet Bestial it doubles three before the first healing of 6.
    /// Battousai fits seven blows in before any healing.
    /// </summary>
    [Theory]
    [InlineData("titan", "", "240 40 40")]
    [InlineData("kaioken", "", "80 40 40")]
    [InlineData("kaioken", "Bestial", "80 80 80 -6 40")]
    [InlineData("battousai", "", "40 40 40 40 40 40 40")]
    [InlineData("peixe", "", "8 40 40")]
    [InlineData("pickaxe", "", "80 40 40")]
    public void A_talent_works_once(string talent, string pet, string numbers)
    {
        var (_, seen, _, atB) = Fight(Script.Player(talent, pet), Script.Player(), $"{talent} .1");
        Assert.StartsWith(numbers, string.Join(' ', atB));
        // One low draw is given for the talent and the later ones are high, so its effect must be
        // told exactly once.
        Assert.Single(seen, sight => sight.Name == EffectId.Of(talent));
    }

    [Theory, InlineData(true, 3), InlineData(false, 2)]
    public void Only_the_players_quick_draw_strikes_once_more_after_a_killing_hit(bool byThePlayer, int hits)
    {
        // Every draw is low enough for the talent and too high for all else. The second hit kills.
        var random = new RandomSource(1);
        // Script.Draws would make the draws high, so the source is fed here by hand.
        random.Feed([.. Enumerable.Repeat(0.14, 1000)]);
        var (quick, plain) = (Script.Player("battousai"), Script.Player());
        var duel = byThePlayer ? new Duel(quick, plain, random) : new Duel(plain, quick, random);
        var victim = byThePlayer ? duel.B : duel.A;
        var struck = 0;
        duel.Seen = sight =>
        {
            // Taking curLife - 50 leaves exactly 50 life, whatever was lost before: too much for
            // one hit here and too little for two.
            if (sight.Name == PoseId.QuickRun)
                victim.DealDamage(victim.curLife - 50);
            if (sight is { Name: EffectId.Strike, State: EffectState.Quick })
                struck++;
        };
        duel.ToTheEnd();
        Assert.Equal(hits, struck);
    }

    /// <summary>
    /// The first damage draw, 1, goes to the player's blow and the second, .5, to the pickaxe,
    /// which does 70. The bleeding then takes 4, half a hundredth of 800, and next time 8; the
    /// other numbers are plain blows and a healing.
    /// </summary>
    [Fact]
    public void The_opponents_pickaxe_always_starts_a_bleeding()
    {
        // The player's own blow comes first.
        var (_, seen, atA, _) = Fight(Script.Player(), Script.Player("pickaxe"), "damage 1 pickaxe .1 damage .5");
        Assert.Equal([70, 40, 4, 40, -6, 8], atA[..6]); // bleeding takes half of each hundredth, and deepens
        Assert.Contains(seen, sight => sight.Name == EffectId.PickaxeHits);
    }

    [Fact]
    public void A_duellist_who_was_hit_by_a_fish_stinks_for_five_turns()
    {
        var (duel, seen, _, _) = Fight(Script.Player("peixe"), Script.Player(), "peixe .1");
        var stink = seen.SkipWhile(sight => sight.Name != EffectId.Stink)
            .TakeWhile(sight => sight is not { Name: EffectId.Stink, State: EffectState.Hide });
        // Turns are counted by how often B runs back. Four of these fall between the first sight
        // of the stink and its hiding, one fewer than the five in the test's name.
        Assert.Equal(4, stink.Count(sight => sight.Name == PoseId.RunBack && sight.At == duel.B));
    }

    [Fact]
    public void A_domain_lasts_for_three_turns()
    {
        // Both have the talent, but only one low draw is given for the two of them.
        var (duel, seen, _, _) = Fight(Script.Player("expansao"), Script.Player("expansao"), "expansao .1");
        var domain = seen.SkipWhile(sight => sight.State != "VazioInfinito").TakeWhile(sight => sight.State != "VazioInfinitoEnd");
        Assert.Equal(3, domain.Count(sight => sight.Name == PoseId.RunBack && sight.At == duel.A));
    }

    /// <summary>
    /// In a plain duel the player's 21st blow leaves the other at -4. With one blow lost there is
    /// time for one more healing of 6, which turns -4 into 2, so 21 blows no longer win and the
    /// opponent lands his 22nd.
    /// </summary>
    [Fact]
    public void A_broken_weapon_does_nothing_for_a_turn()
    {
        var (duel, seen, atA, atB) = Fight(Script.Player(), Script.Player("broken_weapon"), "broken_weapon .1");
        // The player begins, so he would have won with the blow that he lost.
        Assert.Equal((22, 21, false), (atA.Count(number => number == 40), atB.Count(number => number == 40), duel.Won));
        Assert.Single(seen, sight => sight.Name == EffectId.Of(TalentId.BrokenWeapon));
    }

    [Fact]
    public void First_aid_stops_a_bleeding_and_the_potion_is_drunk_at_half_life()
    {
        var (_, _, atA, _) = Fight(Script.Player("potion_heal first_aid"), Script.Player("pickaxe"), "damage 1 pickaxe .1 damage .5");
        Assert.Equal([70, 40, 40], atA[..3]); // no blood lost
        Assert.Single(atA, -160);
        // The sum stops before the potion, so this is the life at which it was drunk. It is at
        // most half of 800, and above 360, because a blow of 40 from 401 or more cannot take him
        // lower.
        Assert.InRange(800 - atA.TakeWhile(number => number != -160).Sum(), 361, 400);
    }

    [Fact]
    public void A_counter_can_be_countered()
    {
        var (_, seen, atA, atB) = Fight(Script.Player(), Script.Player(), "damage 0 counter_atk .001 damage 0 counter_atk .001");
        // The two damage draws of 0 make blows of 30, one on each side. The next blow on B has no
        // given draw and does the usual 40.
        Assert.Equal((30, 30, 40), (atB[0], atA[0], atB[1]));
        Assert.Equal(2, seen.Count(sight => sight.Name == EffectId.Counter));
    }

    [Fact]
    public void Wings_throw_feathers_and_mounts_help()
    {
        using var game = new GameFixture();
        var winged = Script.Player() with { wing = 1 };
        // Two projectiles, of which the second is critical.
        Assert.Equal([16, 32, 40], Fight(winged, Script.Player(), "wings .1 next_attack .4 critical_chance 1 critical_chance .1").AtB[..3]);
        // Wing 77 throws nothing even on a low draw, so the first number is a plain blow.
        Assert.Equal(40, Fight(winged with { wing = 77 }, Script.Player(), "wings .1").AtB[0]);
        var rider = Script.Player(power: 1000) with { mountedId = "javali;2" };
        // With a power of 1000 a plain blow does 90, and the mount's help adds a hit of half that
        // before it. An unknown mount adds none.
        Assert.Equal([45, 90], Fight(rider, Script.Player(), "mount .1").AtB[..2]);
        Assert.Equal(90, Fight(rider with { mountedId = "nobody" }, Script.Player(), "mount .1").AtB[0]);
    }
}
