using static Ferrowick.BarPieces;

namespace Ferrowick;

/// <summary>The best duellists. A further page is asked for when the list is scrolled near its end.</summary>
public sealed class DuelRanking : SceneObject
{
    const int Page = 25;
    const int MostRows = 1000;
    const float NearTheEnd = 0.1f;
    const float FooterHeight = 60;
    const float FooterGap = 8;

    const float RingSide = 100;
    const float TextMargin = 60;

    /// <summary>Seconds before a page is asked for again that has not come, or was empty.</summary>
    const float BetweenTries = 2;

    readonly ScrollView list;
    readonly Spinner ring;
    readonly Text nobody;
    double nextTry;
    bool reachEnd;

    public DuelRanking(float width, float height)
        : base("PvpArea")
    {
        Place = new(0, 0, width, height);
        Children =
        [
            list = ScrollingList("Ranking", Place with { Height = height - FooterHeight - FooterGap }, gap: 8),
            ring = new() { Place = Place.At(0.5f, 0.5f, RingSide, RingSide) },
            nobody = Words("bar_nobody_ranked", Lettering.Body, TextMargin, height / 3, width - 2 * TextMargin, 200),
            OwnPlace(),
        ];
        nobody.Active = false;
    }

    /// <summary>The player's own place, however far down it is.</summary>
    static Image OwnPlace() =>
        new("OwnPlace", "Kit/chip")
        {
            Place = Place.At(0.5f, 1, 400, FooterHeight),
            Children =
            [
                new Image("Icon", "Icons/crown") { Place = new(16, 8, 42, 42) },
                new Text("Caption", Lettering.Chip) { Key = "boss_your_place", Place = Across.Between(70, 150, 0, FooterHeight) },
                new FirebaseValueTracker(
                    "Value",
                    Lettering.Counter with
                    {
                        Colour = Lettering.Gold,
                        Align = Align.Right,
                    },
                    $"{FirebaseManager.DuelPlaces}/@GetUserID"
                )
                {
                    fixedTextOnStart = "#",
                    isTopRanking = true,
                    Place = Place.At(1, 0.5f, 120, FooterHeight, -24),
                },
            ],
        };

    int Rows => list.Content.Children.Count;

    protected override void OnFrame()
    {
        if (!reachEnd && (Rows == 0 || list.Value <= NearTheEnd) && Rows < MostRows && World.Current.Real.Now >= nextTry)
            AskForPage();
    }

    /// <summary>While a page is on its way, the cloud manager answers further requests with null.</summary>
    void AskForPage()
    {
        // Cleared here and not when the bar closes, because a page of the last visit may have arrived after that.
        if (Rows == 0)
            FirebaseManager.instance!.topJogadoresBar.Clear();
        FirebaseManager.instance!.SelecionarMelhoresNoBar(
            Rows,
            Rows + Page,
            page =>
            {
                if (Destroyed)
                    return;
                if (page is not { Count: > 0 })
                    nextTry = World.Current.Real.Now + BetweenTries;
                if (page is null)
                    return;
                ring.Active = false;
                reachEnd = page.Count == 0 && Rows > 0;
                foreach (var uid in page.Keys)
                    list.Content.Add(new SocialPlayerRankPVP(uid, Rows, list.Content.Place.Width));
                nobody.Active = Rows == 0;
            }
        );
    }
}
