namespace Ferrowick;

/// <summary>A mug for each duel of the day. Those still to come are faint.</summary>
sealed class Mugs : Row
{
    const float Overlap = 0.14f;
    const float Faint = 0.22f;

    readonly Image[] mugs;

    public Mugs(float x, float y, float side)
        : base("Beers")
    {
        Place = new(x, y, 0, side);
        Gap = -Overlap * side;
        Children = mugs = [.. Enumerable.Range(0, MainBehaviour.DuelsADay).Select(_ => BarPieces.Icon("mug", 0, 0, side))];
        Show(0, pop: false);
    }

    /// <param name="pop">a mug that fills now bounces</param>
    public void Show(int duels, bool pop)
    {
        for (var i = 0; i < mugs.Length; i++)
        {
            var full = i < duels;
            if (pop && full && mugs[i].Grey)
                mugs[i].Pop();
            mugs[i].Grey = !full;
            mugs[i].Opacity = full ? 1 : Faint;
        }
    }
}
