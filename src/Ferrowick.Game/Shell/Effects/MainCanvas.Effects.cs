namespace Ferrowick;

/// <summary>
/// What shows for a moment where something happens: sparks, damage, gains. Points are positions on the canvas.
/// </summary>
public sealed partial class MainCanvas
{
    const float DamagePause = 0.1f;
    const float WorldUnit = 100;

    /// <summary>A tap's number starts this far above the pointer, so that the pointer does not hide it.</summary>
    const float AbovePointer = 44;

    /// <summary>A number starts this share of a fighter's height above his middle.</summary>
    const float AboveFighter = 0.35f;

    // How much room a blow's number takes: a letter's width, as a share of its height, and the gap between two numbers.
    const float LetterShare = 0.6f;
    const float BetweenHits = 14;
    const float PickaxeNumberWidth = 200;

    readonly NumberFan tapNumbers = new(new(0, 0), new(215, -20), new(-215, -20));

    /// <summary>Late in the game a number is nearly as wide as the cave, so two of them rise one above the other.</summary>
    readonly NumberFan longTapNumbers = new(new(0, -40), new(0, -120));
    readonly NumberFan berserkNumbers = new(new(0, 30), new(160, 30), new(80, -90), new(-160, 30), new(-80, -90), new(240, -90));
    readonly NumberCrowd hitNumbers = new(height: Floating.Rise + 50);
    readonly NumberCrowd pickaxeNumbers = new(height: 100);
    double lastDmgSendTime = -1;

    /// <summary>The sparks of a strike on the stone and what it was worth.</summary>
    /// <param name="liteEffect">smaller, for strikes that come by themselves</param>
    public void ShowTouchEffect(Vector2 at, BigInteger value, bool isFromDwarf = false, bool liteEffect = false, bool isFromPickaxe = false)
    {
        Sparks(at, size: liteEffect ? 50 : 80);
        // The player's own long numbers leave no room for those of the pickaxes.
        if (isFromPickaxe && (longTapNumbers.IsShown || !pickaxeNumbers.HasRoom(at, PickaxeNumberWidth)))
            return;
        var text = new Floating(
            "TouchValue",
            $"+{MainBehaviour.FormatNumber(value, true, true)}",
            liteEffect ? Lettering.Damage : Lettering.TapValue
        );
        var isLong = text.InkWidth > TopView.BetweenDoors / 3;
        var fan =
            isFromPickaxe ? null
            : isLong ? longTapNumbers
            : isFromDwarf ? berserkNumbers
            : tapNumbers;
        var up = isFromPickaxe || isFromDwarf ? 0 : AbovePointer;
        var start = new Vector2(BetweenDoors(at.X, text.InkWidth, fan), at.Y + up);
        if (!isMaximized)
            start.Y = BelowRubies(start.Y, fan);
        Float(start + (fan?.Admit(text) ?? Vector2.Zero), text);
        if (isFromPickaxe)
            pickaxeNumbers.Add(text, at, PickaxeNumberWidth);
        if (isMaximized && !isFromDwarf)
            (text.Layer, text.Order) = (Layer.Front, Orders.TownEffects);
    }

    /// <summary>
    /// Moves a point sideways until none of the numbers that start around it covers a door beside the cave.
    /// The whole fan moves: numbers that moved one by one would meet.
    /// </summary>
    float BetweenDoors(float x, float width, NumberFan? fan)
    {
        var (left, right) = (fan?.Left ?? 0, fan?.Right ?? 0);
        var middle = Middle(topView).X - (left + right) / 2;
        var free = Math.Max(0, TopView.BetweenDoors - width - (right - left)) / 2;
        return Math.Clamp(x, middle - free, middle + free);
    }

    /// <summary>Moves a point down until all numbers that start around it end their way below the board with the rubies, and hide no income.</summary>
    float BelowRubies(float y, NumberFan? fan)
    {
        const float HalfLetters = 26;
        var board = topView.rubies;
        return Math.Min(y, Middle(board).Y - board.Height / 2 - Floating.Rise - HalfLetters - (fan?.Top ?? 0));
    }

    /// <summary>Shows the damage that a fighter has taken, at most ten numbers a second and none over another.</summary>
    /// <param name="side">where a second number finds room: -1 for left of the first, 1 for right</param>
    public void ShowHit(BigInteger damage, SceneObject fighter, bool isCritical = false, int side = 1)
    {
        if (Hub.Sleeping || isMaximized)
            return;
        if (damage.IsZero)
        {
            ShowKO(fighter);
            return;
        }
        if (World.Current.Real.Now - lastDmgSendTime <= DamagePause)
            return;
        var number = MainBehaviour.FormatNumber(damage, true, true);
        var width = LetterShare * HitLetters(isCritical).Size * number.Length + BetweenHits;
        if (hitNumbers.RoomAt(InStreet(Above(fighter), width), width, side) is not { } at || at != InStreet(at, width))
            return;
        lastDmgSendTime = World.Current.Real.Now;
        hitNumbers.Add(Float(at, Damage(number, isCritical)), at, width);
    }

    /// <summary>Moves a point sideways until a number of that width around it is not cut off by the end of the street.</summary>
    Vector2 InStreet(Vector2 at, float width)
    {
        var middle = Middle(topView).X;
        var free = Math.Max(0, topView.Width - width) / 2;
        return at with { X = Math.Clamp(at.X, middle - free, middle + free) };
    }

    /// <summary>Shows "K.O", but only while a screen is open. Otherwise the fighter's own fall says it.</summary>
    public void ShowKO(SceneObject fighter)
    {
        if (!Hub.Sleeping && !OnTop)
            Float(Above(fighter), Damage("K.O", true));
    }

    /// <summary>Sparks and a number at a door or a chest.</summary>
    public void ShowDamageAndTouch(BigInteger damage, Vector2 at, bool isCritical, int order)
    {
        if (Hub.Sleeping)
            return;
        var sparks = particleArea.Add(new Canvas("TouchDoor") { Layer = Layer.Front, Order = order });
        sparks.Add(new HitStar(size: 110)).Position = at;
        sparks.Destroy(after: 1);
        var number = Damage(MainBehaviour.FormatNumber(damage, true, true), isCritical);
        (number.Layer, number.Order) = (Layer.Front, order);
        Float(at, number);
    }

    /// <summary>A gain of the day's battle, shown at the player's fighter: "tear", "flag" for a day, "horn".</summary>
    public Floating ShowGain(BigInteger quantity, SceneObject fighter, string icon, float lower = 0) =>
        Float(
            Above(fighter) - new Vector2(0, lower * WorldUnit),
            new("Gain", $"+{MainBehaviour.FormatNumber(quantity, true, false)}", Lettering.Damage, $"Icons/{icon}", life: 4)
        );

    /// <summary>Bright pieces around a widget, drawn just above the screen that the widget is on.</summary>
    public void Explosion(SceneObject at, string icon, int pieces = 14)
    {
        if (Hub.Sleeping)
            return;
        var burst = particleArea.Add(new Burst("Explosion", pieces, spread: 170, life: 0.8f, gravity: 420, size: 40, icon));
        burst.Position = Middle(at);
        if (RaisedCanvasOf(at) is { } sheet)
        {
            burst.Layer = sheet.Layer;
            burst.Order = sheet.Order + 1;
        }
    }

    /// <summary>What appears while a save is being loaded or the game sleeps is not celebrated.</summary>
    public static bool CelebratesUnlocks => !Hub.Sleeping && LoadingScreenManager.instance is null;

    /// <summary>Stars and a fanfare for a tab or a button that has just been unlocked.</summary>
    public void CelebrateUnlock(SceneObject widget)
    {
        Explosion(widget, "Icons/star");
        Hub.Calls.Sound("desbloqueia_novo_menu");
    }

    static Canvas? RaisedCanvasOf(SceneObject widget)
    {
        for (var above = widget; above != null; above = above.Parent)
            if (above is Canvas { Order: not null } sheet)
                return sheet;
        return null;
    }

    static TextStyle HitLetters(bool isCritical) => isCritical ? Lettering.Critical : Lettering.Damage;

    static Floating Damage(string text, bool isCritical) => new("Damage", text, HitLetters(isCritical));

    Floating Float(Vector2 at, Floating text)
    {
        effectArea.Add(text).Position = at;
        return text;
    }

    void Sparks(Vector2 at, float size) => particleArea.Add(new HitStar(size)).Position = at;

    public static Vector2 Middle(SceneObject at) =>
        at.Position + new Vector2((0.5f - at.Pivot.X) * at.Width, (0.5f - at.Pivot.Y) * at.Height);

    static Vector2 Above(SceneObject fighter) => Middle(fighter) + new Vector2(0, fighter.Height * AboveFighter);
}
