using System.Numerics;

namespace Ferrowick;

/// <summary>
/// A line of a list: a picture, words, and a button with the price. A kind of row is a small class: its constructor says where its parts lie,
/// <see cref="UpdateLayout"/> writes them anew. A row out of view is neither asked nor drawn.
/// </summary>
public abstract class ListRow : Image
{
    protected const float Edge = 14,
        Gap = 16;
    public static float RowHeight => MainCanvas.Wide ? 136 : 142;
    protected static float PriceWidth => MainCanvas.Wide ? 188 : 230;

    public readonly Text nameText;
    public readonly PriceButton buyButton;
    public readonly Alert alert; // something new can be had here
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
        InView = false; // until the list has given it a place
        Children =
        [
            glow = new Image("BuildingBGShinny", "Kit/row-maxed") { Place = Place.Fill, Opacity = 0 },
            nameText = new Text("NameText", Type.RowName),
            buyButton = new PriceButton("BuyButton", currency)
            {
                Pressed = Buy,
                Place = new(-PriceWidth - Edge, Edge, PriceWidth, Place.Height - 30) { Anchors = new(1, 0, 1, 0) },
            },
            alert = new Alert("Alert", list) { Place = new(2, 0, 36, 36) },
        ];
    }

    /// <summary>Where the row's picture lies. A visitor keeps to it, so that the words stay free.</summary>
    public Place PictureArea { get; protected init; }

    /// <summary>Somebody can see it.</summary>
    protected bool Shown => Running && InView && !Hub.Sleeping;

    /// <summary>It shows something else now, and is written anew in its next frame in view.</summary>
    protected bool Stale { private get; set; } = true;

    /// <summary>The words between the picture and the price, from that point on.</summary>
    protected Place Words(float left, float top, float height, float less = 0) =>
        new(left, top, -left - PriceWidth - Edge - Gap - less, height) { Anchors = new(0, 0, 1, 0) };

    protected abstract void Buy();
    protected abstract void UpdateLayout();

    /// <summary>Whether the price can be paid now. Asked every frame while the row is in view.</summary>
    protected abstract bool Payable { get; }

    /// <summary>Lights and puts out its dots, also while it is out of view: the tab shows them.</summary>
    public abstract void CheckAlerts();

    /// <summary>What swells for a moment when levels have come.</summary>
    protected virtual SceneObject? Face => null;

    /// <summary>A press beside the price.</summary>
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
        glow.Opacity = (shining = Math.Max(0, shining - 2 * World.Current.Game.Delta)) / 2;
        if (Face is { } face)
            face.Scale = new(1 + 0.12f * MathF.Sin(MathF.PI * shining));
    }

    /// <summary>Levels have come: it lights up for half a second, and what was paid flies from the button.</summary>
    public virtual void Grow(int levels)
    {
        if (!Shown)
            return;
        Shine();
        MainCanvas.instance!.Explosion(buyButton, currency, 9);
    }

    /// <summary>Another ten levels are full. A row that nobody sees makes no sound either.</summary>
    protected void Celebrate(string words)
    {
        if (!Shown)
            return;
        Find(nameof(Level10Animation))?.Destroy();
        Add(new Level10Animation(words, PictureArea.X + PictureArea.Width));
        Hub.Calls.TownSound("botao_level_up_herois_level_10_upgrade");
    }

    /// <summary>The row lights up for half a second.</summary>
    protected void Shine() => shining = 1;

    protected override void OnDisabled()
    {
        glow.Opacity = shining = 0;
        if (Face is { } face)
            face.Scale = Vector2.One;
    }

    protected override void OnReleased(bool inside)
    {
        if (inside)
            ShowStats();
    }
}
