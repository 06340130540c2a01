namespace Ferrowick;

/// <summary>While you were away: what the town earned, and twice the rubies for a video. It grants nothing; whoever opened it is told the choice.</summary>
public sealed class SimulateScreenManager : Popup<SimulateScreenManager>
{
    const float Across = 888,
        Inner = Across - 2 * Margin,
        Gap = 14,
        Main = 118;
    const int MostInARow = 8,
        Quotes = 12;

    readonly Action<bool> result;
    readonly PushButton claimButton;

    static float Scene => Wide ? 292 : 380;
    static float Reward => Wide ? 146 : 168;
    static float Buttons => Wide ? Main : 2 * Main + Gap;

    public static void Show(TimeAway away, Action<bool> result)
    {
        ShopScreenManager.instance?.Hide();
        if (instance is null)
            Open(new SimulateScreenManager(away, result), sound: "");
    }

    SimulateScreenManager(TimeAway away, Action<bool> result)
        : base("SimulateScreenManager", "away_title", Across, 0)
    {
        this.result = result;
        closeButton.Active = false;
        var cells = Cells(away).ToList();
        var y = 62f;
        Content =
        [
            new NightShift { Place = Next(Scene, 34) },
            Clock(away, y - 34 - 28),
            Rubies(away.Rubies, Next(Reward, Gap)),
            .. Placed(cells, ref y),
            claimButton = new PushButton("ClaimButton", "green", Type.Main, "claim") { Pressed = () => Claim(video: false) },
            Video(away.Rubies * 2, Wide ? new(Margin + 288 + 18, y, Inner - 288 - 18, Main) : new(Margin, y, Inner, Main)),
        ];
        claimButton.Place = Wide ? new(Margin, y, 288, Main) : new(Margin, y + Main + Gap, Inner, Main);
        board.Place = Place.At(0.5f, 0.5f, Across, y + Buttons + 52, 0, 20);

        Place Next(float height, float gap)
        {
            y += height + gap;
            return new(Margin, y - height - gap, Inner, height);
        }
    }

    /// <summary>Whoever was away for longer than the town is paid for learns it here.</summary>
    static Chip Clock(TimeAway away, float y)
    {
        var all = away.Seconds - away.Paid < 60;
        var text = all
            ? Durations.InUnits(away.Paid)
            : World
                .Current.Texts["away_paid"]
                .Replace("value1", Durations.InUnits(away.Seconds))
                .Replace("value", Durations.InUnits(away.Paid));
        var width = all ? 280 : 470;
        return new("Time", "Icons/clock", new Text("Value", Type.Chip with { Size = 31, Align = Align.Centre }) { Value = text }, 56)
        {
            Place = new((Across - width) / 2, y, width, 56),
        };
    }

    static Image Rubies(BigInteger rubies, Place place)
    {
        var number = new Text("CollectedRubies", Type.Reward)
        {
            Value = $"+{MainBehaviour.FormatNumber(rubies, true, false)}",
            Place = new(0, 8, Inner, 96),
        };
        var quote = World.Current.Device.Random.Range(1, Quotes + 1);
        var sheet = new Image("Reward", "Kit/panel-inset")
        {
            Place = place,
            Children =
            [
                number,
                new Text("DevText", Type.Remark with { Align = Align.Centre, Colour = Type.Brown })
                {
                    Key = $"away_quote_{quote}",
                    Place = new(20, place.Height - 52, Inner - 40, 40),
                },
            ],
        };
        number.Place = number.Place with { X = 50 };
        number.Add(new Image("Icon", "Icons/ruby") { Place = new((Inner - number.Ink.X) / 2 - 110, 0, 96, 96) });
        return sheet;
    }

    PushButton Video(BigInteger doubled, Place place)
    {
        const float icon = 70,
            between = 14;
        var button = new PushButton("VideoButton", "gold", Type.Main, "away_double") { Pressed = () => Claim(video: true), Place = place };
        var words = Math.Min(button.label.Ink.X + 2, place.Width - icon - between - 40);
        var left = (place.Width - words - icon - between) / 2;
        button.label.Place = new(left + icon + between, 10, words, 58);
        button.Add(
            new Text("CollectedRubiesExtra", Type.Label with { Size = 28 })
            {
                Value = $"+{MainBehaviour.FormatNumber(doubled, true, false)}",
                Place = new(left + icon + between, 64, words, 34),
            }
        );
        button.Add(new Image("Icon", "Icons/video") { Place = new(left, 20, icon, icon) });
        return button;
    }

    // What else was won: a cell for each kind

    static IEnumerable<(string Name, string Icon, string Count)> Cells(TimeAway away)
    {
        if (away.Days > 0)
            yield return ("Days", "Icons/sun", $"+{MainBehaviour.FormatNumber(away.Days, true, true)}");
        if (away.Horns > 0)
            yield return ("Horns", "Icons/horn", $"+{MainBehaviour.FormatNumber(away.Horns, true, true)}");
        foreach (var (item, count) in away.Finds)
            yield return (item, MainBehaviour.allBagItems[item].imgPath, $"{count}");
    }

    static List<SceneObject> Placed(List<(string Name, string Icon, string Count)> cells, ref float y)
    {
        List<SceneObject> placed = [];
        if (cells.Count == 0)
            return placed;
        var columns = Math.Clamp(cells.Count, 4, MostInARow);
        var (width, height) = (
            (Inner - (columns - 1) * Gap) / columns,
            cells.Count > MostInARow ? 104f
            : Wide ? 132f
            : 158f
        );
        for (var i = 0; i < cells.Count; i++)
        {
            var inRow = Math.Min(columns, cells.Count - i / columns * columns);
            var left = Margin + (Inner - inRow * (width + Gap) + Gap) / 2;
            var icon = Math.Min(width - 16, height - 56);
            placed.Add(
                new Image(cells[i].Name, "Kit/cell")
                {
                    Place = new(left + i % columns * (width + Gap), y + i / columns * (height + Gap), width, height),
                    Children =
                    [
                        new Image("Icon", cells[i].Icon) { Place = new((width - icon) / 2, 10, icon, icon) },
                        new Text("ItemQuantityTxt", Type.Heading with { Align = Align.Centre })
                        {
                            Value = cells[i].Count,
                            Place = new(4, height - 50, width - 8, 40),
                        },
                    ],
                }
            );
        }
        y += (cells.Count + columns - 1) / columns * (height + Gap) + 6;
        return placed;
    }

    // The two buttons

    void Claim(bool video)
    {
        if (closing || Hub.ComicShown)
            return;
        Hub.Calls.Sound("claim_rubi");
        MainCanvas.instance!.Explosion(claimButton, "Icons/ruby");
        Close();
        result(video);
    }

    protected override string ClosingSound => "";
}
