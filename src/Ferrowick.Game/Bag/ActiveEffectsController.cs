namespace Ferrowick;

/// <summary>What works at the moment, as small pictures on a strip under the day that grows from its middle, each with the time that it has left. Held, it says what it does.</summary>
public sealed class ActiveEffectsController : SceneObject
{
    const float Step = 68;
    const float LineHeight = 70;
    const float Ends = 16;
    const float Rims = 4;
    const int Line = 4;

    readonly Image strip;
    readonly EffectIcon[] effects;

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
        var at = 0;
        foreach (var effect in effects)
        {
            if (!effect.Check())
                continue;
            effect.Place = new(Ends + at % Line * Step, Rims + at / Line * LineHeight, Step, LineHeight);
            at++;
        }
        var lines = (at + Line - 1) / Line;
        strip.Place = Place.At(0.5f, 0, Math.Min(at, Line) * Step + 2 * Ends, lines * LineHeight + 2 * Rims);

        // The street's banners hang where the strip does.
        strip.Active = at > 0 && !MainCanvas.instance!.topView.street.Announces;
    }

    sealed class EffectIcon : SceneObject
    {
        readonly Func<TimeSpan> left;
        readonly string title;
        readonly Text time;
        int told = -1;

        public EffectIcon(string name, string icon, string title, Func<TimeSpan> left)
            : base(name)
        {
            this.left = left;
            this.title = title;
            Active = false;
            Catches = true;
            Children =
            [
                new Image("Icon", icon) { Place = Place.At(0.5f, 0, 40, 40, 0, 4) },
                time = new Text("Time", Type.Chip with { Size = 22, Align = Align.Centre }) { Place = new(0, 40, Step, 28) },
            ];
        }

        protected override void OnPressed(Vector2 at) => InfoArea.Show(this, title, $"{title}_desc");

        /// <summary>Shows itself while it works.</summary>
        public bool Check()
        {
            var now = left();
            Active = now > TimeSpan.Zero;
            if (!Active || ((int)now.TotalSeconds is var seconds && seconds == told))
                return Active;
            told = seconds;
            time.Value = now == TimeSpan.MaxValue ? "∞" : Durations.Remaining(seconds);
            return true;
        }
    }
}
