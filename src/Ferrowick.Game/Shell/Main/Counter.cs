namespace Ferrowick;

/// <summary>
/// A currency and how much of it there is. The number is read from the hub; what is still flying here is not shown yet.
/// </summary>
public class Counter : Chip
{
    public const float CounterHeight = 62;
    const float PopSeconds = 0.18f;

    /// <summary>A big integer cannot be multiplied by a float, so the number rolls in this many whole steps.</summary>
    const int RollSteps = 1000;

    /// <summary>Seconds in which the number rolls to a new amount.</summary>
    protected float Roll { private get; init; } = 0.4f;

    protected readonly Text value;
    readonly Func<BigInteger> amount;
    BigInteger shown,
        from,
        to;
    float rolled = 1,
        popped = 1;
    int language = -1;

    public Counter(string name, string icon, Func<BigInteger> amount)
        : this(name, icon, amount, new Text("Value", Lettering.Counter)) { }

    Counter(string name, string icon, Func<BigInteger> amount, Text value)
        : base(name, icon, value, CounterHeight)
    {
        this.amount = amount;
        this.value = value;
    }

    /// <summary>The amount that is still flying here: the player owns it, but the number does not show it yet.</summary>
    public BigInteger Flying { get; set; }

    public SceneObject Icon => Find("Icon")!;

    /// <summary>Lets the number swell for a moment. Calls during that moment do not restart it.</summary>
    public void Pop()
    {
        if (popped >= 1)
            popped = 0;
    }

    /// <summary>Holds back the amount that has just come in until its icons land, and returns it.</summary>
    public virtual BigInteger Await()
    {
        var more = BigInteger.Max(0, amount() - Flying - to);
        Flying += more;
        return more;
    }

    protected override void OnFirstFrame() => to = shown = amount() - Flying;

    protected override void OnFrame()
    {
        if (language != World.Current.Texts.Version)
        {
            language = World.Current.Texts.Version;
            Write(shown);
        }
        var now = Flying.IsZero ? amount() : BigInteger.Max(0, amount() - Flying);
        if (now != to)
        {
            from = shown;
            to = now;
            rolled = 0;
        }
        if (rolled < 1)
        {
            rolled = Roll > 0 ? Math.Min(1, rolled + World.Current.Real.Delta / Roll) : 1;
            var t = Ease.Out(rolled);
            var next = t >= 1 ? to : from + (to - from) * (int)(t * RollSteps) / RollSteps;
            if (next != shown)
            {
                shown = next;
                Write(shown);
            }
        }
        if (popped < 1)
        {
            popped = Math.Min(1, popped + World.Current.Real.Delta / PopSeconds);
            value.Scale = Icon.Scale = Flourish.Swell(popped);
        }
    }

    protected virtual string Text(BigInteger number) => MainBehaviour.FormatNumber(number, true, false);

    protected virtual void Write(BigInteger number) => value.Value = Text(number);
}
