namespace Ferrowick;

/// <summary>The row of a building or a hero, bought level by level. Name and picture are hidden until the first level is bought.</summary>
/// <typeparam name="T">a building or a hero in one of its forms</typeparam>
public abstract class LevelRow<T> : ListRow
    where T : class
{
    // The line below the name, with the income or the damage.
    protected const float ValuesTop = 52;
    protected const float ValuesHeight = 36;
    const float EvolveAlertOverlap = 28;

    public readonly Alert alertEvolve;
    protected readonly Text unknown;
    protected readonly LevelBar buyProgressBar;

    /// <summary>What <see cref="Cost"/> was computed for. It holds the next level, so that its default matches no state.</summary>
    (int NextLevel, int BuyStep, int Limit, float Discount) costOf;

    /// <param name="left">where the picture ends</param>
    protected LevelRow(T reference, string name, MainScreens list, float left, string unknownKey)
        : base(name, list)
    {
        this.reference = reference;
        Left = left + Gap;
        PictureArea = new(Edge, Edge, left - Edge, RowHeight - 2 * Edge);
        nameText.Style = Lettering.RowName with { Size = MainCanvas.Wide ? 31 : 36 };
        nameText.Place = Words(Left, 12, 42);
        // The usual colour of a remark is too pale to be read on a locked row.
        Add(
            unknown = new Text("Unknown", Lettering.Remark with { Colour = Lettering.Brown, Size = MainCanvas.Wide ? 25 : 27 })
            {
                Key = unknownKey,
                Place = Words(Left, 58, 50),
            }
        );
        Add(buyProgressBar = new LevelBar("BuyProgressBar") { Place = LevelBarPlace(Left) });
        Add(alertEvolve = new Alert("AlertEvolve", list) { Place = new(left - EvolveAlertOverlap, 0, 36, 36), Quiet = true });
    }

    /// <summary>Where the words begin.</summary>
    protected float Left { get; }

    /// <summary>Adds a part behind the row's texts and dots.</summary>
    protected TPart Behind<TPart>(TPart part)
        where TPart : SceneObject
    {
        Add(part).Index = 1;
        return part;
    }

    /// <summary>The form that the player has now.</summary>
    public T reference { get; private set; }

    /// <summary>The dwarf and the player's own fighter: known from the start.</summary>
    public abstract bool IsMain { get; }
    protected abstract int Level { get; }
    protected abstract int Limit { get; }
    protected abstract string Title { get; }
    protected virtual string Called => World.Current.Texts[Title];

    /// <summary>What is written on the button besides the price.</summary>
    protected abstract string Offer { get; }
    protected abstract BigInteger Price { get; }
    protected abstract void ShowKnown(bool known);

    public void Build(T form)
    {
        if (reference != form)
        {
            reference = form;
            costOf = default;
        }
        Stale = true;
    }

    public void ReachTenth() => Celebrate($"{World.Current.Texts["nv"]} {Level / 10 * 10}");

    protected override void UpdateLayout()
    {
        var level = Level;
        var limit = Limit;
        var known = IsMain || level > 0;
        Picture =
            !known ? "Kit/row-locked"
            : level >= limit ? "Kit/row-maxed"
            : "Kit/row";
        nameText.Value = known ? Called : "????";
        unknown.Active = !known;
        buyProgressBar.Active = known;
        buyProgressBar.Show(level, limit);
        if (level >= limit)
            buyButton.ShowMax();
        else
            buyButton.Show(Offer, MainBehaviour.FormatNumber(Cost, true, false));
        ShowKnown(known);
    }

    public override bool Payable => Hub.rubiesCount >= Cost;

    /// <summary>The price, cached until the level, the buy step, the limit or the discount changes.</summary>
    BigInteger Cost
    {
        get
        {
            var of = (Level + 1, Hub.buyMultiplier, Limit, Hub.TotalRebirthExtraPriceReduction);
            if (costOf != of)
            {
                costOf = of;
                field = Price;
            }
            return field;
        }
    }

    public override void CheckAlerts()
    {
        alert.Active = Level == 0 && Payable;
        alertEvolve.Active = MayEvolve;
    }

    protected abstract bool MayEvolve { get; }
}
