namespace Ferrowick;

/// <summary>The wooden board in the middle: all rubies, and what the town brings in.</summary>
public sealed class RubyBoard : Counter
{
    public RubyBoard()
        : base("Rubies", "Icons/ruby", () => Hub.displayedCookieCount)
    {
        Roll = 0; // the hub rolls this number itself
        ((Image)Find("Face")!).Picture = "Kit/sign";
        Find("Icon")!.Place = new(22, 18, 86, 86);
        value.Style = Type.Rubies;
        value.Place = new(114, 12, 238, 74);
        Add(
            new Reading<BigInteger>(
                "PerSecond",
                Type.Plaque,
                () => Hub.rubiesPerSecond,
                n => World.Current.Texts["per_second"].Replace("value", $"+{MainBehaviour.FormatNumber(n, true, false)}")
            )
            {
                Place = new(114, 82, 238, 34),
            }
        );
    }

    /// <summary>The hub's number still runs after the rubies: here it must be there at once.</summary>
    public override BigInteger Await()
    {
        Hub.CountAtOnce();
        return base.Await();
    }
}
