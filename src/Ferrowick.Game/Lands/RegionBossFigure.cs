namespace Ferrowick;

/// <summary>A region's boss. When he is beaten he drops what he held and sleeps on the ground, with his arms flung out.</summary>
sealed class RegionBossFigure : FighterFigure
{
    const string FallenPose = "nap";
    readonly string name;

    public RegionBossFigure(string name)
    {
        this.name = name;
        facesLeft = true;
        IsBoss = true;
    }

    string Fallen => $"fallen {name}";

    public override string who => act == Act.Die ? Fallen : name;
    public override string falling => FallenPose;

    /// <summary>He is large, so his fall takes long to paint.</summary>
    public override void PrepareBlow(Painter painter, Figures figures) =>
        figures.Prepare(Fallen, (int)MathF.Round(size * painter.Scale), FallenPose, facesLeft);
}
