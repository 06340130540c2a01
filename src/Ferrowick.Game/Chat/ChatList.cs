using SkiaSharp;

namespace Ferrowick;

/// <summary>
/// The lines of one chat, the newest lowest. It follows new lines unless the player has scrolled back to read older ones.
/// </summary>
public sealed class ChatList : Image
{
    const float Inset = 16;
    const float BelowList = 22;
    const float BarMargin = 6;
    const float ScrollbarRoom = 40;
    const float FadeHeight = 44;

    /// <summary>Within this distance of the end the player counts as reading the newest line.</summary>
    const float NearTheEnd = 30;

    readonly ScrollView list;
    readonly Column content;
    readonly float rowWidth;
    readonly SceneObject quiet;

    /// <param name="quiet">what covers the list as long as it is empty</param>
    public ChatList(float width, IEnumerable<ChatLine> lines, SceneObject quiet)
        : base("Lines", "Kit/panel-dark")
    {
        this.quiet = quiet;
        rowWidth = width - Inset - ScrollbarRoom;
        content = new Column("Content")
        {
            Place = new(0, 0, rowWidth, 0),
            Padding = (0, FadeHeight / 2, 0, 0),
            Children = [.. lines.Select(line => new ChatRow(line, rowWidth))],
        };
        var bar = new Scrollbar("Scrollbar", "", "Kit/scrollbar-thumb")
        {
            Place = new(4, BarMargin, 18, -2 * BarMargin) { Anchors = new(1, 0, 1, 1) },
        };
        Children =
        [
            list = new ScrollView("List", content, bar)
            {
                Place = new(Inset, Inset, rowWidth, -Inset - BelowList) { Anchors = new(0, 0, 0, 1) },
            },
            new TopFade { Place = new(Inset, Inset, rowWidth, FadeHeight) },
            quiet,
        ];
        quiet.Active = IsEmpty;
    }

    public bool IsEmpty => content.Children.Count == 0;

    public void AddLine(ChatLine line)
    {
        quiet.Active = false;
        var follows = list.Offset >= list.Longest - NearTheEnd;
        if (content.Children.Count >= GlobalChatManager.MostLines)
            content.Children[0].Destroy();
        content.Add(new ChatRow(line, rowWidth));
        if (follows)
            RollToTheEnd();
    }

    protected override void OnFirstFrame() => RollToTheEnd();

    void RollToTheEnd()
    {
        content.Arrange();
        list.Offset = list.Longest;
    }

    /// <summary>Fades the lines out at the upper edge of the list.</summary>
    sealed class TopFade() : SceneObject("Fade")
    {
        static readonly SKColor Plum = new(0x2A, 0x21, 0x40);
        static readonly SKPaint paint = new()
        {
            Shader = SKShader.CreateLinearGradient(
                new(0, 4),
                new(0, FadeHeight * 0.75f),
                [Plum, Plum.WithAlpha(0)],
                SKShaderTileMode.Clamp
            ),
        };

        protected override void OnDraw(Painter painter) => painter.FreeCanvas().DrawRect(0, 0, painter.Size.X, FadeHeight, paint);
    }
}
