using SkiaSharp;
using static Ferrowick.BarPieces;
using static Ferrowick.GuestRow;

namespace Ferrowick;

/// <summary>How the three kinds of row look. Their buttons are the same: one to fight, two to answer, and one for the cooldown.</summary>
public sealed partial class SocialPlayerBar
{
    const float LordHeight = 166;
    const float LordTextLeft = 222;
    const float LordRim = 18;
    const float BelowLordsPicture = 24;
    const float LordNoteIndent = 2;
    const float ShortLineHeight = 34;
    const float ShineSeconds = 0.5f;
    const float SecondsBetweenAnswers = 0.05f;

    // The buttons.
    const float ButtonRight = 14;
    const float LordButtonRight = 28;
    const float ButtonTop = 16;
    const float BelowButton = 20;
    const float NoIsNarrowerBy = 22;
    const float BetweenAnswers = 8;

    // What the texts leave free before the button at their right.
    const float AfterQuestion = 6;
    const float AfterLordsText = 8;
    const float AfterStrangersText = 10;

    static readonly SKColor TitleColour = new(0x7A, 0x42, 0xB8);

    readonly SceneObject contentArea;
    readonly SceneObject? loadingArea;
    readonly Image face;
    readonly string restingFace;
    readonly Text nameText;

    /// <summary>What is hidden while the row asks its question.</summary>
    readonly SceneObject details = new("Details");
    readonly PushButton fightBtn;
    readonly Button cooldownBtn;
    readonly SceneObject question;

    // What only one kind has.
    readonly GuestFace? portrait;
    readonly Image? lordPicture;

    public SocialPlayerBar(Hall hall, Kind kind, float width)
        : base(
            kind switch
            {
                Kind.Stranger => "MatchMaking",
                Kind.VastoLord => "VastoLordItem",
                _ => "SocialPlayerBar",
            }
        )
    {
        this.hall = hall;
        this.kind = kind;
        var isLord = kind == Kind.VastoLord;
        Place = new(0, 0, width, isLord ? LordHeight : RowHeight);
        var action = ActionPlace;
        var textLeft = isLord ? LordTextLeft : TextLeft;

        restingFace = kind switch
        {
            Kind.Stranger => "Kit/slot-3",
            Kind.VastoLord => "Kit/board-danger",
            _ => "Kit/row",
        };
        face = new("Face", restingFace) { Place = Place.Fill };
        contentArea = Add(new SceneObject("Area") { Place = Place.Fill, Children = [face] });
        nameText = new("PlayerName", isLord ? Lettering.Title with { Size = 42, Align = Align.Left } : NameStyle);
        switch (kind)
        {
            case Kind.Guest:
                portrait = contentArea.Add(new GuestFace(0));
                contentArea.Active = false;
                loadingArea = Add(Loading(width));
                loadingArea.Add(new Button("Wait") { Place = Place.Fill, Clicked = OnLoadingPressed });
                break;
            case Kind.Stranger:
                contentArea.Add(Icon("stranger", 14, 10, 112));
                nameText.Key = "bar_stranger";
                break;
            case Kind.VastoLord:
                lordPicture = new("VastoImg") { Place = new(-6, -12, 210, 210) };
                var strip = Picture("Art/void-strip", 0, -20, 1000, 170);
                var window = Group(
                    "AreaMask",
                    LordRim,
                    LordRim,
                    width - 2 * LordRim,
                    LordHeight - LordRim - BelowLordsPicture,
                    strip,
                    lordPicture
                );
                contentArea.Add(window).Clips = true;
                var noteLeft = textLeft + LordNoteIndent;
                var noteWidth = action.X - noteLeft - AfterLordsText;
                details.Add(Words("bar_lord_is_free", Lettering.Remark with { Colour = Lettering.Lilac }, noteLeft, 86, noteWidth, 38));
                nameText.Key = "vasto_lord";
                break;
        }
        contentArea.Add(nameText);
        contentArea.Add(details);

        var wide = MainCanvas.Wide;
        fightBtn = contentArea.Add(
            Push("FightBtn", "bar_fight", isLord ? "red" : "green", action, Fight, wide ? 32 : 38, wide ? "" : "sword")
        );
        cooldownBtn = contentArea.Add(Cooldown(action));
        var no = NoPlace;
        var asks = isLord ? Lettering.Button with { Size = 30, Wrap = true } : LineStyle with { Colour = Wine };
        question = contentArea.Add(
            new SceneObject("Question")
            {
                // Its yes lies where "Fight" was.
                SecondsToSee = DoubleClickSeconds,
                Children =
                [
                    Words(
                        "bar_start_duel",
                        asks,
                        textLeft,
                        isLord ? 34 : LineTop,
                        no.X - textLeft - AfterQuestion,
                        isLord ? 92 : LineHeight
                    ),
                    Push("NoBtn", "no", "brown", no, RejectFight),
                    Push("YesBtn", "yes", "green", action, ConfirmFight),
                ],
            }
        );
        Offered = kind == Kind.Stranger ? Offer.Fight : Offer.Nothing;
    }

    Place ActionPlace
    {
        get
        {
            var button = MainCanvas.Wide ? 140 : 230;
            return kind == Kind.VastoLord
                ? new(Place.Width - button - LordButtonRight, 30, button, 100)
                : new(Place.Width - button - ButtonRight, ButtonTop, button, RowHeight - ButtonTop - BelowButton);
        }
    }

    Place NoPlace
    {
        get
        {
            var yes = ActionPlace;
            var width = yes.Width - NoIsNarrowerBy;
            return yes with { X = yes.X - BetweenAnswers - width, Width = width };
        }
    }

    /// <summary>How much room a guest's rank and mugs take, left of the button.</summary>
    static float RankRoom => MainCanvas.Wide ? 96 : 256;

    /// <summary>A guest's texts end where his rank and his mugs begin.</summary>
    float TextRoom => ActionPlace.X - TextLeft - (kind == Kind.Guest ? RankRoom : AfterStrangersText);

    bool HasThreeLines => kind == Kind.Stranger || TitleKey is not null;

    string? TitleKey =>
        ThisSocialPlayer?.title is { } title && title != "none" && LookTables.allTitles.Any(known => known.name == title) ? title : null;

    Offer Offered
    {
        get;
        set
        {
            var asking = value == Offer.Question;
            var beginsToAsk = asking && field != Offer.Question;
            field = value;
            fightBtn.Active = value == Offer.Fight;
            cooldownBtn.Active = value == Offer.Cooldown;
            question.Active = asking;
            details.Active = !asking;
            face.Picture = asking && kind != Kind.VastoLord ? "Kit/cell-active" : restingFace;
            PlaceName();
            if (beginsToAsk)
                foreach (var (i, answer) in question.Below<Button>().Index())
                    answer.Pop(delay: SecondsBetweenAnswers * i);
        }
    }

    void PlaceName()
    {
        var asking = Offered == Offer.Question;
        var action = ActionPlace;
        // The lord's picture leaves no room for both his name and the question.
        nameText.Active = !asking || kind != Kind.VastoLord;
        if (kind == Kind.VastoLord)
            nameText.Place = new(LordTextLeft, 28, action.X - LordTextLeft - AfterLordsText, 56);
        else if (asking)
            nameText.Place = new(TextLeft, NameTop, NoPlace.X - TextLeft - AfterQuestion, NameHeight);
        else
            nameText.Place = new(TextLeft, HasThreeLines ? 9 : NameTop, TextRoom, NameHeight);
    }

    Button Cooldown(Place action)
    {
        const float TimeMargin = 8;
        const float GlassSide = 40;
        var time = new Reading<long>("Cooldown", Lettering.Small, () => restsUntil is null ? -1 : SecondsOfRest(), RestText)
        {
            Place = new(TimeMargin, 50, action.Width - 2 * TimeMargin, 34),
        };
        return new Button("CooldownBtn", "Kit/button-grey")
        {
            Place = action,
            Clicked = () => Refuse("PVPPets/loading_battle_error"),
            Children = [Icon("hourglass", (action.Width - GlassSide) / 2, 12, GlassSide), time],
        };

        static string RestText(long seconds) => seconds < 0 ? FirebaseManager.PlaceNotRead : Countdown(TimeSpan.FromSeconds(seconds));
    }

    void ShowGuest(SocialPlayer player, int duelsToday)
    {
        var wide = MainCanvas.Wide;
        portrait!.Show(player);
        nameText.Value = player.ShownName;

        details.Clear();
        if (TitleKey is { } title)
            details.Add(Words(title, LineStyle with { Size = 24, Colour = TitleColour }, TextLeft, 49, TextRoom, 32));
        var power = PowerLine(player.totalDamage, duelsToday);
        details.Add(Blank("CP", LineStyle, TextLeft, HasThreeLines ? 80 : LineTop, TextRoom, LineHeight, power));

        // In landscape the mugs stand under the rank, in portrait beside it.
        var standing = details.Add(Group("Standing", ActionPlace.X - RankRoom, 0, RankRoom, RowHeight));
        standing.Add(RankIcon(player, wide ? new(6, 6, 82, 82) : new(132, 8, 110, 110)));
        standing.Add(wide ? new Mugs(2, 88, 32) : new Mugs(0, 40, 46)).Show(duelsToday, pop: false);

        PlaceName();
        loadingArea!.Active = false;
        contentArea.Active = true;
    }

    /// <summary>The stranger will have the player's rank, and about his power.</summary>
    public void ShowStrangerOfRank(string letter)
    {
        var (least, most) = SocialPlayer.PowerOfMadeUpOpponents;
        var range = Translate("cp_dot_dot", least, most);
        details.Clear();
        details.Add(Blank("Rank", LineStyle, TextLeft, 51, TextRoom, ShortLineHeight, Translate("rank_dot_dot", letter)));
        details.Add(Blank("CP", LineStyle, TextLeft, 82, TextRoom, ShortLineHeight, range));
    }

    /// <summary>A light runs over a row that has news.</summary>
    void Shine()
    {
        if (!Running || !Hub.effectsState)
            return;
        var shine = new Image("Shine", "Kit/shine") { Place = new(-RowHeight, 0, RowHeight, RowHeight) };
        var pane = Add(
            new SceneObject("Shining")
            {
                Place = Place.Inside(6),
                Clips = true,
                Children = [shine],
            }
        );
        shine.Move(ShineSeconds, t => shine.Shift = new(t * (Place.Width + RowHeight), 0));
        After(World.Current.Real, ShineSeconds, pane.Destroy);
    }
}
