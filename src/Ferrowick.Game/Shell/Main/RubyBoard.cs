namespace Ferrowick;

/// <summary>
/// The wooden board in the middle: all rubies with their unit, as every price has it, the unit's full name below them, and what the town
/// brings in.
/// </summary>
public sealed class RubyBoard : Counter
{
    const float Margin = 24;
    const float LineWidth = 332;

    static readonly Place IconPlace = new(Margin, 15, 60, 60);
    static readonly Place NumberPlace = new(92, 7, 266, 60);
    static readonly Place NamePlace = new(Margin, 65, LineWidth, 28);

    // Without a name, a small number has the room of two lines.
    static readonly Place SmallNumberPlace = new(94, 12, 248, 74);
    static readonly TextStyle NamedNumber = Lettering.Rubies with { Size = 48, Rim = 5 };

    readonly Text numberName;

    public RubyBoard()
        : base("Rubies", "Icons/ruby", () => Hub.displayedCookieCount)
    {
        // The hub rolls this number itself.
        Roll = 0;
        ((Image)Find("Face")!).Picture = "Kit/sign";
        Icon.Place = IconPlace;
        numberName = Add(
            new Text("NumberName", Lettering.Plaque with { Size = 22, Weight = Weight.ExtraBold, Colour = Lettering.Cream })
            {
                Place = NamePlace,
            }
        );
        Add(
            new Reading<BigInteger>(
                "PerSecond",
                Lettering.Plaque,
                () => Hub.rubiesPerSecond,
                n => Translate("per_second", $"+{MainBehaviour.FormatNumber(n, true, false)}")
            )
            {
                Place = new(Margin, 90, LineWidth, 30),
            }
        );
    }

    /// <summary>Ends the hub's own counting first, so that the held-back amount is the whole reward.</summary>
    public override BigInteger Await()
    {
        Hub.CountAtOnce();
        return base.Await();
    }

    /// <summary>"12.34 Million (M)" becomes "12.34 M" and, below it, "Million".</summary>
    protected override void Write(BigInteger number)
    {
        var words = MainBehaviour.FormatNumber(number, resume: false, useCache: false).Split(' ', 2);
        var figures = words[0];
        var isNamed = words.Length > 1;
        var unit = isNamed ? MainBehaviour.FormatNumber(number, resume: true, useCache: false)[figures.Length..] : "";
        value.Value = isNamed ? $"{figures}<size=32><color=#FFD592> {unit}</color></size>" : figures;
        value.Style = isNamed ? NamedNumber : Lettering.Rubies;
        value.Place = isNamed ? NumberPlace : SmallNumberPlace;
        numberName.Value = isNamed ? words[1].Split(" (")[0] : "";
    }
}
