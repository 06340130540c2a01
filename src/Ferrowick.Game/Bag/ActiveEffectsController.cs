namespace Ferrowick;

/// <summary>
/// The running effects as icons on a strip below the day, each with its time left. Holding an icon shows what the effect does.
/// </summary>
public sealed class ActiveEffectsController : SceneObject
{
    const float IconWidth = 68;
    const float LineHeight = 70;
    const float SidePadding = 16;
    const float TopPadding = 4;
    const int IconsInALine = 4;

    readonly Image strip;
    readonly EffectIcon[] effects;

    /// <summary>How far down its icons reach, also while it gives way to a banner.</summary>
    public float Depth { get; private set; }

    public ActiveEffectsController()
        : base("ActiveEffects")
    {
        effects =
        [
            new("Amaterasu", "Icons/scroll-half", "half_enemies", () => Hub.HalfEnemies ? TimeSpan.MaxValue : default),
            new("AmaterasuFake", "Icons/scroll-half", "fewer_enemies", () => TimeSpan.FromSeconds(Hub.watchHalfEnemiesTime)),
            .. BagItem.Rows.Select(item => new EffectIcon(
                item.name,
                item.imgPath,
                $"Misc/{item.name}",
                () => Bag.ActiveEffect(item.name) ? Bag.TimeLeft(item.name) : default
            )),
        ];
        strip = Add(new Image("Strip", "Kit/chip") { Active = false, Children = effects });
    }

    protected override void OnFrame()
    {
        var shown = 0;
        foreach (var effect in effects)
        {
            effect.Refresh();
            if (!effect.Active)
                continue;
            var (line, column) = Math.DivRem(shown++, IconsInALine);
            effect.Place = new(SidePadding + column * IconWidth, TopPadding + line * LineHeight, IconWidth, LineHeight);
        }
        var columns = Math.Min(shown, IconsInALine);
        var lines = (shown + IconsInALine - 1) / IconsInALine;
        Depth = lines * LineHeight + 2 * TopPadding;
        strip.Place = Place.At(0.5f, 0, columns * IconWidth + 2 * SidePadding, Depth);

        // The strip gives way to the street's banners, which hang in the same place.
        strip.Active = shown > 0 && !MainCanvas.instance!.topView.street.HasWords;
    }

    sealed class EffectIcon : SceneObject
    {
        const float PictureSide = 40;

        readonly Func<TimeSpan> left;
        readonly string title;
        readonly Text time;
        int shownSeconds = -1;

        public EffectIcon(string name, string icon, string title, Func<TimeSpan> left)
            : base(name)
        {
            this.left = left;
            this.title = title;
            Active = false;
            Catches = true;
            Children =
            [
                new Image("Icon", icon) { Place = Place.At(0.5f, 0, PictureSide, PictureSide, 0, 4) },
                time = new Text("Time", Lettering.Chip with { Size = 22, Align = Align.Centre })
                {
                    Place = new(0, PictureSide, IconWidth, 28),
                },
            ];
        }

        protected override void OnPressed(Vector2 at) => InfoArea.Show(this, title, $"{title}_desc");

        /// <summary>Shows the icon while its effect runs, and writes the time left.</summary>
        public void Refresh()
        {
            var now = left();
            var seconds = (int)now.TotalSeconds;
            Active = now > TimeSpan.Zero;
            if (!Active || seconds == shownSeconds)
                return;
            shownSeconds = seconds;
            time.Value = now == TimeSpan.MaxValue ? "∞" : Durations.Remaining(seconds);
        }
    }
}
