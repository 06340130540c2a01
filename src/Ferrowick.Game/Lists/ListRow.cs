namespace Ferrowick;

/// <summary>
/// A row of a list: a picture, texts, and a button with the price. Each kind of row places its parts in its constructor, and
/// fills them in <see cref="UpdateLayout"/>. A row out of view is neither updated nor drawn.
/// </summary>
public abstract class ListRow : Image
{
    public const float Edge = 14;
    protected const float Gap = 16;
    const float ButtonBottomMargin = 16;
    const float LevelBarHeight = 34;
    const float ShineSeconds = 0.5f;
    const float BrightestShine = 0.5f;
    const float BurstSeconds = 0.5f;

    public static float RowHeight => MainCanvas.Wide ? 136 : 142;
    public static float PriceWidth => MainCanvas.Wide ? 188 : 230;

    public readonly Text nameText;
    public readonly PriceButton buyButton;

    // Lit while something new can be bought here.
    public readonly Alert alert;
    readonly Image glow;
    readonly string currency;
    int seen = -1;
    float shining;

    protected ListRow(string name, MainScreens list, string currency = "Icons/ruby", float? height = null)
        : base(name, "Kit/row")
    {
        this.currency = currency;
        Place = new(0, 0, 0, height ?? RowHeight);
        Catches = true;
        // The list switches this on once it has placed the row.
        InView = false;
        Children =
        [
            glow = new Image("BuildingBGShinny", "Kit/row-maxed") { Place = Place.Fill, Opacity = 0 },
            nameText = new Text("NameText", Lettering.RowName),
            buyButton = new PriceButton("BuyButton", currency)
            {
                Does = Buy,
                Place = Place.At(1, 0, PriceWidth, Place.Height - Edge - ButtonBottomMargin, -Edge, Edge),
            },
            alert = new Alert("Alert", list) { Place = new(2, 0, 36, 36), Waits = true },
        ];
    }

    public Place PictureArea { get; protected init; }

    /// <summary>Whoever visits the row has a place of his own below its card, and the row is so much taller.</summary>
    public Column Guests =>
        field ??= Add(
            new Column("Guests")
            {
                Place = new(0, Place.Height, 0, 0),
                Stretches = false,
                Arranged = MakeRoom,
            }
        );

    void MakeRoom()
    {
        FreeBelow = Guests.Place.Height;
        Place = Place with { Height = Guests.Place.Y + FreeBelow };
        glow.Place = Card;
    }

    /// <summary>The row without the place of its guests.</summary>
    Place Card => Place.Inside(left: 0, top: 0, right: 0, bottom: FreeBelow);

    /// <summary>Whether the player can see the row now.</summary>
    protected bool Shown => Running && InView && !Hub.Sleeping;

    /// <summary>Set when the row's content has changed. It is rewritten in its next frame in view.</summary>
    protected bool Stale { private get; set; } = true;

    /// <summary>The place of a text that runs from <paramref name="left"/> up to the price button.</summary>
    protected static Place Words(float left, float top, float height) => Across.Between(left, PriceWidth + Edge + Gap, top, height);

    protected static Place LevelBarPlace(float left) => Words(left, RowHeight - Edge - LevelBarHeight, LevelBarHeight);

    protected abstract void Buy();
    protected abstract void UpdateLayout();

    /// <summary>Whether the price can be paid now. Asked every frame while the row is in view.</summary>
    public abstract bool Payable { get; }

    /// <summary>Updates its dots. This runs while the row is out of view too, because the tab mirrors them.</summary>
    public abstract void CheckAlerts();

    /// <summary>The picture that swells for a moment after a purchase.</summary>
    protected virtual SceneObject? Face => null;

    /// <summary>Answers a press on the row outside its price button.</summary>
    protected virtual void ShowStats() { }

    protected override void OnFrame()
    {
        if (Stale || seen != Hub.rowsVersion)
        {
            Stale = false;
            seen = Hub.rowsVersion;
            UpdateLayout();
        }
        buyButton.Payable = Payable;
        if (shining <= 0)
            return;
        shining = Math.Max(0, shining - World.Current.Game.Delta / ShineSeconds);
        glow.Opacity = BrightestShine * shining;
        Face?.Scale = Flourish.Swell(shining);
    }

    /// <summary>Shows a purchase: the row lights up, and the currency bursts from the button.</summary>
    public virtual void Grow(int levels)
    {
        if (!Shown)
            return;
        Shine();

        // The pieces fly out from behind the button and pass behind the row above, so that both prices can be read meanwhile.
        // The rows below cover them anyway.
        var behind = Add(new SceneObject("Behind") { Place = Place.Inside(-RowHeight, 0, -RowHeight, -RowHeight), Clips = true });
        behind.Index = buyButton.Index;
        behind.Add(new Burst("Explosion", number: 10, spread: 155, BurstSeconds, gravity: 800, size: 32, currency)).Position =
            MainCanvas.Middle(buyButton);
        behind.Destroy(after: BurstSeconds);
    }

    /// <summary>Celebrates a tenth level. A row that is not shown stays silent.</summary>
    protected void Celebrate(string words)
    {
        if (!Shown)
            return;
        Find(nameof(Level10Animation))?.Destroy();
        Add(new Level10Animation(words, PictureArea) { Place = Card });
        Hub.Calls.TownSound("botao_level_up_herois_level_10_upgrade");
    }

    /// <summary>The row lights up for half a second.</summary>
    protected void Shine() => shining = 1;

    protected override void OnDisabled()
    {
        glow.Opacity = shining = 0;
        Face?.Scale = Vector2.One;
    }

    protected override void OnReleased(bool inside)
    {
        if (inside)
            ShowStats();
    }
}
