namespace Ferrowick;

/// <summary>The wooden board in the middle: all rubies with the full name of their number, and what the town brings in.</summary>
public sealed class RubyBoard : Counter
{
    const float TextLeft = 104;
    const float TextWidth = 256;

    readonly Text numberName;
    readonly Text perSecond;

    public RubyBoard()
        : base("Rubies", "Icons/ruby", () => Hub.displayedCookieCount)
    {
        // The hub rolls this number itself.
        Roll = 0;
        ((Image)Find("Face")!).Picture = "Kit/sign";
        Icon.Place = new(22, 24, 80, 80);
        value.Style = Lettering.Rubies;
        numberName = Add(new Text("NumberName", Lettering.Small with { Size = 24 }) { Place = new(TextLeft, 58, TextWidth, 32) });
        perSecond = Add(
            new Reading<BigInteger>(
                "PerSecond",
                Lettering.Plaque,
                () => Hub.rubiesPerSecond,
                n => Translate("per_second", $"+{MainBehaviour.FormatNumber(n, true, false)}")
            )
        );
    }

    /// <summary>Ends the hub's own counting first, so that the held-back amount is the whole reward.</summary>
    public override BigInteger Await()
    {
        Hub.CountAtOnce();
        return base.Await();
    }

    /// <summary>"12.34 Million (M)" takes two lines, so that the digits stay large beside the longest name.</summary>
    protected override void Write(BigInteger number)
    {
        var words = MainBehaviour.FormatNumber(number, resume: false, useCache: false).Split(' ', 2);
        var named = words.Length > 1;
        value.Value = words[0];
        value.Style = named ? Lettering.Rubies with { Size = 54 } : Lettering.Rubies;
        value.Place = named ? new(TextLeft, 4, TextWidth, 66) : new(TextLeft, 12, TextWidth, 74);
        numberName.Value = named ? words[1] : "";
        perSecond.Place = new(TextLeft, named ? 85 : 82, TextWidth, 34);
    }
}
