namespace Ferrowick.Tests;

/// <summary>Whole games on one cloud.</summary>
public sealed class TogetherTests
{
    [EveryPlace]
    public void Two_games_are_two_players_who_see_each_other_also_after_a_dropped_line(CloudPlace place)
    {
        using var cloud = new CloudFixture(place: place);
        var ann = cloud.Join();
        var bob = cloud.Join();
        Assert.NotEqual(ann.Id, bob.Id);

        List<string> heard = [];
        FirebaseManager.instance!.database.Listen($"000-PVPTop/{ann.Id}", score => heard.Add(score.ToString()));
        ann.Enter();
        FirebaseManager.instance!.database.Set($"000-PVPTop/{ann.Id}", "10;F");
        Assert.True(cloud.Until(() => heard.Contains("10;F"), 30));

        bob.Line.Drop();
        cloud.Records.Set($"000-PVPTop/{ann.Id}", "20;F");
        cloud.Play(0.2f);
        Assert.Equal((true, false), (FirebaseManager.CloudAnswers, bob.Ask(() => FirebaseManager.CloudAnswers)));
        Assert.Equal("10;F", heard[^1]);

        bob.Line.Restore();
        Assert.True(cloud.Until(() => heard[^1] == "20;F", 30));
    }
}
