/*
 * A dropdown is a button whose press adds a separate canvas to the world, built afresh from the
 * options and the selection of that moment. That canvas holds one row for each option, and
 * pressing a row writes its index back to the dropdown and destroys the canvas. Options have to be
 * set before anything is selected, since the label's text is looked up in them. A choice raises no
 * event here, so users of the dropdown read its selection or its text.
 */
namespace Ferrowick;

/// <summary>Shows one of several texts. A press unfolds them all; a press beside the list or Escape folds it again.</summary>
public sealed class Dropdown : Button
{
    const float TextLeft = 24;
    const float ArrowSide = 36;
    const float ArrowMargin = 18;

    readonly Text label;

    public Dropdown(string name, TextStyle style)
        : base(name, "Kit/input")
    {
        Travel = 0;
        Clicked = () => World.Current.Add(new OptionList(this));
        Children =
        [
            label = new Text("Text", style)
            {
                Place = new(TextLeft, 0, -TextLeft - ArrowSide - ArrowMargin, 0) { Anchors = new(0, 0, 1, 1) },
            },
            new Image("Arrow", "Icons/down") { Place = Place.At(1, 0.5f, ArrowSide, ArrowSide, x: -ArrowMargin) },
        ];
    }

    /// <summary>
    /// Assigning new options leaves the label and the index as they were until something is
    /// selected again.
    /// </summary>
    public IReadOnlyList<string> Options { get; set; } = [];

    /// <summary>
    /// Starts at 0 without running the setter, so the label isn't filled with the first option
    /// until a selection is made.
    /// </summary>
    public int Selected
    {
        get;
        private set
        {
            field = value;
            label.Value = Options[value];
        }
    }

    public string Value => label.Value;

    /// <summary>Selects the last option with that text. Without one, nothing changes.</summary>
    public void Select(string text)
    {
        // The loop doesn't stop at a match: with A, B, A, selecting A sets 0 and then 2.
        for (var option = 0; option < Options.Count; option++)
            if (Options[option] == text)
                Selected = option;
    }

    sealed class OptionList(Dropdown owner) : Canvas("OptionList")
    {
        const float RowHeight = 56;
        const float Margin = 16;
        const float BeforeBar = 4;
        const float Indent = 12;
        const float NarrowestWidth = 240;
        const float LongListWidth = 460;
        const int MostRows = 7;

        /// <summary>A list with more options than this is drawn wider: the only such list holds the long names of countries.</summary>
        const int LongList = 20;

        protected override void OnCreated()
        {
            Place = Place.Fill;
            Layer = Layer.Front;
            Order = Orders.Screen;
            var rows = new Column("Content")
            {
                Place = new(0, 0, -ListEdges.ScrollbarWidth - BeforeBar, 0) { Anchors = new(0, 0, 1, 0) },
                Children = [.. owner.Options.Select(Row)],
            };
            var bar = ListEdges.Scrollbar(gap: -ListEdges.ScrollbarWidth);
            var list = new ScrollView("List", rows, bar) { Place = Place.Inside(Margin) };
            Add(new Button("Beside") { Place = Place.Fill, Touched = Destroy });
            Add(
                new Image("Sheet", "Kit/input")
                {
                    Place = SheetPlace(),
                    Catches = true,
                    Children = [list],
                }
            );
            // Rows stand in the order of the options, so the selected index also finds its row.
            list.Reveal(rows.Children[owner.Selected]);
        }

        protected override void OnFrame()
        {
            if (World.Current.Input.Keys.Contains(Key.Escape))
                Destroy();
        }

        /// <summary>Below the field, or above it where the screen ends first.</summary>
        Place SheetPlace()
        {
            // The owner's position is its centre, so half its size leads to the corner.
            var corner = ToLocal(owner.Position) - owner.Size / 2;
            var width = Math.Max(owner.Width, owner.Options.Count > LongList ? LongListWidth : NarrowestWidth);
            // Three options give 3 * 56 + 32 = 200; seven or more give 424, and the rest is
            // reached by scrolling.
            var height = Math.Min(owner.Options.Count, MostRows) * RowHeight + 2 * Margin;
            var below = corner.Y + owner.Height;
            return new(corner.X, below + height <= Height ? below : corner.Y - height, width, height);
        }

        Button Row(string option, int index) =>
            new(option)
            {
                Place = new(0, 0, 0, RowHeight),
                Travel = 0,
                Clicked = () =>
                {
                    owner.Selected = index;
                    Destroy();
                },
                Children =
                [
                    new Stripe(Lettering.Sand) { Place = Place.Fill, Active = index == owner.Selected },
                    new Text("Text", owner.label.Style)
                    {
                        Value = option,
                        Place = new(Indent, 0, -2 * Indent, 0) { Anchors = new(0, 0, 1, 1) },
                    },
                ],
            };
    }
}
