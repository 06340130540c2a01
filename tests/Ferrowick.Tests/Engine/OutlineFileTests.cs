namespace Ferrowick.Tests;

public class OutlineFileTests
{
    /// <summary>On Windows a file that is being read cannot be replaced. A folder in its place has that effect on every system.</summary>
    [Fact]
    public void An_outline_that_cannot_be_written_now_is_written_later()
    {
        var folder = Directory.CreateTempSubdirectory("ferrowick");
        var path = Path.Combine(folder.FullName, "outline.txt");
        var world = new World();
        var outline = new OutlineFile(path);
        Directory.CreateDirectory(path);
        outline.Refresh(world);

        Directory.Delete(path);
        world.Step(1);
        outline.Refresh(world);

        Assert.Equal(["frame\t1"], File.ReadLines(path));
        folder.Delete(recursive: true);
    }
}
