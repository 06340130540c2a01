using SkiaSharp;

namespace Ferrowick;

/// <summary>
/// What every screen over the main one does: it opens on top with a sound, closes once, is gone half a second later and takes no input on
/// its way out.
/// A new screen is one file of layout and one of rules:
/// <code>
/// public sealed partial class CreditScreen : Popup&lt;CreditScreen&gt;
/// {
///     public static void Show() { if (instance is null) Open(new CreditScreen()); }
///     CreditScreen() : base("CreditScreen", "credits", 888, Wide ? 940 : 1200) => Content = [ … ];
/// }
/// </code>
/// A measure that differs in portrait is written "Wide ? a : b". A closing screen is still the instance until it is destroyed.
/// </summary>
public abstract class Screen<T> : Single<T>
    where T : Screen<T>
{
    protected const float Leaving = 0.5f;

    // For this long a closing screen still keeps presses from what lies below.
    const float BlockingSeconds = 0.25f;
    static readonly SKColor Dusk = new(0x1C, 0x15, 0x30, 173);

    /// <summary>What moves when it opens and closes; the dim behind it only fades.</summary>
    protected readonly SceneObject board;
    protected readonly Plain dim;
    readonly Animator animator;

    protected static bool Wide => MainCanvas.Wide;

    /// <summary>A screen animates in real time, so that it also opens and closes while the game is paused.</summary>
    protected Screen(string name, SceneObject board)
        : base(name)
    {
        Place = Place.Fill;
        Layer = Layer.Front;
        Order = Orders.Screen;
        Catches = true;
        Children = [dim = new Plain("Dim", Dusk) { Place = Place.Fill }, this.board = board];
        Attach(new PriorityScreen());
        Attach(new HotkeyController(Key.Escape, TriggerCondition.ONLY_IN_PRIORITY_SCREEN, OnEscape));
        animator = Attach(
            new Animator
            {
                Unscaled = true,
                ["Show"] = new(0.35f, Arrive),
                ["Hide"] = new(Leaving, Leave),
            }
        );
    }

    public bool closing { get; private set; }

    /// <summary>
    /// The screen that this one was opened from, if that would stick out at the edges. It is hidden until this one closes.
    /// </summary>
    protected SceneObject? Hides
    {
        private get => field.OrNone();
        init;
    }

    /// <summary>Puts it over all that is open. A silent screen has the sound "".</summary>
    protected static T Open(T screen, string sound = Sfx.Popup)
    {
        if (sound.Length > 0)
            Hub.Calls.Sound(sound);
        MainCanvas.instance!.screenArea.Add(screen);
        return screen;
    }

    public void Close()
    {
        if (closing)
            return;
        if (!MayClose())
        {
            OnCloseRefused();
            return;
        }
        closing = true;
        Hides?.Opacity = 1;
        OnClosing();
        if (ClosingSound.Length > 0)
            Hub.Calls.Sound(ClosingSound);
        board.Touchable = false;
        animator.Play("Hide");
        After(World.Current.Real, BlockingSeconds, () => Touchable = false);
        After(World.Current.Real, Leaving, Destroy);
    }

    /// <summary>
    /// Escape closes the topmost screen. One whose way out does more, or is not always there, presses that button instead.
    /// </summary>
    protected virtual void OnEscape() => Close();

    /// <summary>A board that fills the window only fades: scaling so large a picture would hold up the frame.</summary>
    protected virtual bool Zooms => true;

    protected virtual string ClosingSound => Sfx.Popup;

    /// <summary>False while the screen must stay.</summary>
    protected virtual bool MayClose() => true;

    /// <summary>The player tried to leave a screen that must stay. This is the place to tell him why.</summary>
    protected virtual void OnCloseRefused() { }

    /// <summary>The player has left; the screen can be seen for half a second more.</summary>
    protected virtual void OnClosing() { }

    protected override void OnCreated()
    {
        Arrive(0);
        animator.Play("Show");
    }

    void Arrive(float t)
    {
        dim.Opacity = Ease.Out(Math.Min(1, t * 0.35f / 0.20f));
        Hides?.Opacity = 1 - dim.Opacity;
        board.Opacity = Math.Min(1, t * 0.35f / 0.12f);
        if (Zooms)
            board.Scale = new(0.7f + 0.3f * Ease.Back(t));
    }

    void Leave(float t)
    {
        var gone = Ease.In(Math.Min(1, t * Leaving / 0.25f));
        dim.Opacity = 1 - t;
        board.Opacity = 1 - gone;
        if (Zooms)
            board.Scale = new(1 - 0.15f * gone);
    }
}

/// <summary>Marks a screen that the player has to answer. It counts from its opening until it is gone.</summary>
public sealed class PriorityScreen : Component
{
    protected override void OnCreated() => MainCanvas.instance!.priotyScreens.Add(Object);

    protected override void OnDestroyed() => MainCanvas.instance?.priotyScreens.Remove(Object);
}

/// <summary>
/// A screen that is a parchment with a ribbon and a close button. Its parts go into Content, placed from the parchment's corner and Margin
/// away from its edges.
/// </summary>
public abstract class Popup<T> : Screen<T>
    where T : Popup<T>
{
    protected const float Margin = 60;

    protected readonly Text title;
    protected readonly Button closeButton;

    protected Popup(string name, string title, float width, float height)
        : base(
            name,
            new Image("Base", "Kit/panel")
            {
                Place = Place.At(0.5f, 0.5f, width, height, 0, 20),
                Catches = true,
                FadesWhole = true,
            }
        )
    {
        var ribbon = Math.Min(640, width - 120);
        board.Add(
            new Image("Ribbon", "Kit/ribbon")
            {
                Place = new((width - ribbon) / 2, -48, ribbon, 106),
                Active = title.Length > 0,
                Children = [this.title = new Text("Title", Type.Title) { Key = title, Place = new(50, 6, ribbon - 100, 76) }],
            }
        );

        // On a parchment that fills the screen the cross moves inward, or the edge would cut it.
        var screenEdge = (World.Current.Stage.Width + width) / 2;
        var crossX = Math.Min(width - 56, screenEdge - 96);
        closeButton = board.Add(new Button("Close", "Kit/close") { Place = new(crossX, -30, 84, 84), Pressed = Close });
    }

    protected override void OnEscape() => closeButton.Click();

    protected IReadOnlyList<SceneObject> Content
    {
        init
        {
            foreach (var part in value)
                board.Add(part);
        }
    }
}

/// <summary>The sounds that nearly every screen needs, by what they mean.</summary>
public static class Sfx
{
    public const string Press = "botao_1_embaixo_opcao1",
        Refused = "botao_2_negative_quando_nao_tem_recurso",
        Popup = "som_abrindo_fechando_popups_opcao1";
}
