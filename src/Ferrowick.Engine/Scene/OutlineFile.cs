namespace Ferrowick.Engine;

/// <summary>Keeps the screen's <see cref="Outline"/> in a file. A reader always finds a whole one.</summary>
public sealed class OutlineFile(string path)
{
    const double SecondsBetween = 0.1;

    double due;

    public void Refresh(World world)
    {
        if (world.Real.Now < due)
            return;
        due = world.Real.Now + SecondsBetween;
        try
        {
            File.WriteAllLines(path + ".new", Outline.Of(world).Prepend($"frame\t{world.FrameNumber}"));
            File.Move(path + ".new", path, overwrite: true);
        }
        catch (Exception error) when (Disk.IsTrouble(error))
        {
            // On Windows a file that is being read cannot be replaced. The next outline is due soon.
        }
    }
}
