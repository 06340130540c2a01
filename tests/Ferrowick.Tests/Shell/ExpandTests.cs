namespace Ferrowick.Tests.Shell;

public class ExpandTests
{
    static MainCanvas Canvas => MainCanvas.instance!;

    /// <summary>How high the chosen list is, and how far the mine has moved up.</summary>
    static (float List, float Mine) Seen => (Canvas.listAreas[Hub.curScreen].list.Height, Canvas.topView.Shift.Y);

    [Fact]
    public void A_list_expands_over_the_street_and_the_stone_can_still_be_tapped()
    {
        using var game = new GameFixture(wide: false, from: Rich.Save());
        game.Play(0.5f);
        var (usual, counter) = (Seen, Canvas.topView.cityThings.coins.Position);
        game.Click("Btn");
        Assert.True(Canvas.isMaximized);
        game.Play(0.5f);
        var expanded = Seen;
        Assert.True(expanded.List > usual.List + 300);
        Assert.Equal(expanded.List - usual.List, expanded.Mine);
        Assert.Equal(counter, Canvas.topView.cityThings.coins.Position);
        game.Click("Cave/Stone");

        game.Click("Tab3"); // another list is expanded too
        game.Play(0.5f);
        Assert.Equal(expanded, Seen);
        game.Click("Tab5"); // the pets' tab is never expanded
        game.Play(0.5f);
        Assert.Equal(0, Canvas.topView.Shift.Y);
        game.Click("Tab0");
        game.Play(0.5f);
        Assert.Equal(expanded, Seen);

        game.Click("BagCorner/Bag"); // opening the bag shrinks the list
        game.Play(0.5f);
        Assert.Equal((usual, false), (Seen, Canvas.isMaximized));
        game.Click("Btn"); // expanding the list closes the bag
        game.Play(0.5f);
        Assert.Equal((expanded, false), (Seen, LootBagPanel.IsOpen));
        game.Click("Btn");
        game.Play(0.5f);
        Assert.Equal(usual, Seen);
    }

    [Fact]
    public void A_double_click_presses_nothing_that_passes_under_the_hand_as_the_list_moves()
    {
        using var game = new GameFixture(wide: false, from: Rich.Save());
        game.Play(0.5f);
        DoubleClick("Btn");
        Assert.True(Canvas.isMaximized);
        DoubleClick("Btn"); // the shop's door passes by
        Assert.False(Canvas.isMaximized);

        // The second half may come at any of these moments.
        void DoubleClick(string path)
        {
            game.Click(path);
            for (var time = 0f; time < 0.25f; time += GameFixture.Frame)
            {
                game.World.Input.Press();
                game.World.Input.Release();
                game.Play(GameFixture.Frame);
            }
            game.Play(0.5f);
            Assert.True(Canvas.OnTop);
        }
    }

    [Fact]
    public void An_expanded_list_makes_way_during_a_dialogue()
    {
        using var game = new GameFixture(wide: false, story: true);
        Assert.True(game.Until(() => DialogueScreenManager.instance != null, 10));
        game.Play(1);
        game.Click("AcceptBtn");
        game.Play(1);
        game.Click("Btn");
        game.Play(0.5f);
        Assert.Equal(0, Seen.Mine);
        game.Click("Cave/Stone");
        Story.finishedDialogues = [.. DialogueTable.Rows.SelectMany(row => new[] { row.dialoguePathIfMale, row.dialoguePathIfFemale })];
        DialogueScreenManager.instance!.Destroy();
        Assert.True(game.Until(() => Seen.Mine > 300, 1));
    }

    [Fact]
    public void Whoever_taps_the_stone_taps_no_speaker_away_who_comes_up_where_it_was()
    {
        using var game = new GameFixture(wide: false, from: Rich.Save());
        game.Play(0.5f);
        game.Click("Btn");
        game.Play(0.5f);
        game.Click("Cave/Stone");
        DialogueScreenManager.Show(DialogueTable.Find("Tutorial - 2"));
        for (var taps = 0; taps < 5; taps++)
        {
            game.Play(0.15f);
            game.World.Input.Press();
            game.World.Input.Release();
        }
        game.Play(0.02f);
        Assert.True(((TypeWriterEffect)game.Named("Description")).writing);
    }

    [Fact]
    public void In_landscape_the_lists_have_no_expand_button()
    {
        using var game = new GameFixture();
        Assert.DoesNotContain(Canvas.listAreas, area => area.expand.Active);
    }
}
