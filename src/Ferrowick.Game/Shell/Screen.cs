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
    const float OpeningSeconds = 0.35f;
    const float DimInSeconds = 0.2f;
    const float BoardInSeconds = 0.12f;
    const float BoardOutSeconds = 0.25f;
    const float OpeningScale = 0.7f;

    // The buttons grow one after the other while the board arrives, and are ready with it: the third and all after it grow together.
    // They can be pressed all along.
    const float FirstButtonAfter = 0.1f;
    const float SecondsBetweenButtons = 0.05f;
    const float ButtonSeconds = 0.15f;
    const int LastButton = 2;
    const float SmallButton = 0.75f;
    const float ClosedScale = 0.85f;

    /// <summary>A screen opens after so many seconds even if it is still not painted.</summary>
    const float LongestWait = 0.25f;

    // For this long a closing screen still keeps presses from what lies below.
    const float BlockingSeconds = 0.25f;

    /// <summary>What moves when it opens and closes; the dim behind it only fades.</summary>
    protected readonly SceneObject board;
    protected readonly Plain dim;
    readonly Animator animator;
    PushButton[] buttons = [];

    protected static bool Wide => MainCanvas.Wide;

    /// <summary>A screen animates in real time, so that it also opens and closes while the game is paused.</summary>
    protected Screen(string name, SceneObject board)
        : base(name)
    {
        Place = Place.Fill;
        Layer = Layer.Front;
        Order = Orders.Screen;
        Catches = true;
        SecondsToSee = 1;
        Children = [dim = Plain.Dim(), this.board = board];
        Attach(new PriorityScreen());
        Attach(new HotkeyController(Key.Escape, TriggerCondition.ONLY_IN_PRIORITY_SCREEN, OnEscape));
        animator = Attach(
            new Animator
            {
                Unscaled = true,
                ["Show"] = new(OpeningSeconds, Arrive),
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

    /// <summary>Switches the main screen off behind a screen that has become opaque, unless that is closing already.</summary>
    protected void CoverMainScreen()
    {
        if (!closing)
            MainCanvas.instance!.DisableMainScreen();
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
        if (Zooms)
            buttons = [.. board.Below<PushButton>().Where(button => button.Active && button.Above<ScrollView>() is null)];
        Arrive(0);
        if (IsPainted)
            animator.Play("Show");
        else
            Start(ArriveOncePainted());
    }

    /// <summary>False while a picture that fills the screen is still being painted. Without it the rest would appear in the air.</summary>
    protected virtual bool IsPainted => true;

    IEnumerator<Wait> ArriveOncePainted()
    {
        for (var waited = 0f; !IsPainted && waited < LongestWait; waited += World.Current.Real.Delta)
            yield return Wait.Frame;
        animator.Play("Show");
    }

    void Arrive(float t)
    {
        var seconds = t * OpeningSeconds;
        dim.Opacity = Ease.Out(Math.Min(1, seconds / DimInSeconds));
        Hides?.Opacity = 1 - dim.Opacity;
        board.Opacity = Math.Min(1, seconds / BoardInSeconds);
        if (Zooms)
            board.Scale = new(Ease.Between(OpeningScale, 1, Ease.Back(t)));
        foreach (var (i, button) in buttons.Index())
        {
            var begins = FirstButtonAfter + SecondsBetweenButtons * Math.Min(i, LastButton);
            button.Scale = new(Ease.Between(SmallButton, 1, Ease.Back(Math.Clamp((seconds - begins) / ButtonSeconds, 0, 1))));
        }
    }

    void Leave(float t)
    {
        var gone = Ease.In(Math.Min(1, t * Leaving / BoardOutSeconds));
        dim.Opacity = 1 - t;
        board.Opacity = 1 - gone;
        if (Zooms)
            board.Scale = new(Ease.Between(1, ClosedScale, gone));
    }
}

/// <summary>Marks a screen that the player has to answer. It counts from its opening until it is gone.</summary>
public sealed class PriorityScreen : Component
{
    protected override void OnCreated() => MainCanvas.instance!.priotyScreens.Add(Object);

    protected override void OnDestroyed() => MainCanvas.instance?.priotyScreens.Remove(Object);
}

/// <summary>
/// Marks a screen that shows what the player has just won or made, or a fight. Whatever opens by itself waits until it is gone.
/// </summary>
public interface ICeremony;

/// <summary>
/// A screen that is a parchment with a ribbon and a close button. Parts that simply follow each other are added with <see cref="Put"/>, and
/// the parchment ends where they do. Others go into Content, placed from the parchment's corner and Margin away from its edges.
/// </summary>
public abstract class Popup<T> : Screen<T>
    where T : Popup<T>
{
    protected const float Margin = 60;

    /// <summary>The ribbon stands out above the parchment, so the parchment lies this much below the middle of the window.</summary>
    const float BelowMiddle = 20;
    const float WidestRibbon = 640;
    const float RibbonTop = -48;

    const float CrossTop = -30;
    const float CrossOverlap = 56;
    const float CrossWindowMargin = 12;

    protected readonly Text title;
    protected readonly Button closeButton;
    readonly float width;

    /// <summary>Where the next part begins that is put below the others.</summary>
    protected float below;

    /// <param name="height">not needed where <see cref="EndParchment"/> finds it</param>
    protected Popup(string name, string title, float width, float height = 0)
        : base(
            name,
            new Image("Base", "Kit/panel")
            {
                Place = Place.At(0.5f, 0.5f, width, height, 0, BelowMiddle),
                Catches = true,
                FadesWhole = true,
            }
        )
    {
        this.width = width;
        var ribbon = board.Add(new TitleRibbon(title, width, Math.Min(WidestRibbon, width - 2 * Margin), RibbonTop));
        ribbon.Active = title.Length > 0;
        this.title = ribbon.title;

        // On a parchment that fills the screen the cross moves inward, or the edge would cut it.
        var screenEdge = (World.Current.Stage.Width + width) / 2;
        var crossX = Math.Min(width - CrossOverlap, screenEdge - CloseCross.Side - CrossWindowMargin);
        closeButton = board.Add(new CloseCross(crossX, CrossTop) { Does = Close });
    }

    protected override void OnEscape() => closeButton.Click();

    /// <summary>Adds a part below the last one, in the middle of the parchment.</summary>
    /// <param name="gap">the room to the part after it</param>
    /// <param name="across">its width, if it does not reach from margin to margin</param>
    protected TPart Put<TPart>(TPart part, float height, float gap = 0, float? across = null)
        where TPart : SceneObject
    {
        var partWidth = across ?? width - 2 * Margin;
        part.Place = new((width - partWidth) / 2, below, partWidth, height);
        below += height + gap;
        return board.Add(part);
    }

    /// <summary>Ends the parchment so far below its last part.</summary>
    protected void EndParchment(float margin, float belowMiddle = BelowMiddle) =>
        board.Place = Place.At(0.5f, 0.5f, width, below + margin, 0, belowMiddle);

    protected IReadOnlyList<SceneObject> Content
    {
        init
        {
            foreach (var part in value)
                board.Add(part);
        }
    }
}

/// <summary>The sounds that many screens need, by what they mean.</summary>
public static class Sfx
{
    public const string Press = "botao_1_embaixo_opcao1";
    public const string Refused = "botao_2_negative_quando_nao_tem_recurso";
    public const string Popup = "som_abrindo_fechando_popups_opcao1";
    public const string LevelUp = "botao_upar_construcao_e_herois_opcao1";
    public const string Arrival = "animacao_libera_nova_construcao_e_heroi";
    public const string Landing = "quando_cai_um_personagem_de_uma_construcao_opcao1";
}
