namespace Ferrowick;

/// <summary>What works at the moment, as a row of small pictures under the day, each with the time that it has left. Held, it says what it does.</summary>
public sealed class ActiveEffectsController : SceneObject
{
    const float Side = 56,
        Step = 64;
    const int Line = 4;

    readonly EffectIcon[] effects;

    public ActiveEffectsController()
        : base("ActiveEffects")
    {
        Children = effects = [
            new("Amaterasu", "Icons/scroll-half", "half_enemies", () => Hub.HalfEnemies ? TimeSpan.MaxValue : default),
            new("AmaterasuFake", "Icons/scroll-half", "fewer_enemies", () => TimeSpan.FromSeconds(Hub.watchHalfEnemiesTime)),
            .. BagItem.Rows.Select(item => new EffectIcon(
                item.name,
                item.imgPath,
                $"Misc/{item.name}",
                () => Bag.ActiveEffect(item.name) ? Bag.TimeLeft(item.name) : default
            )),
        ];
    }

    protected override void OnFrame()
    {
        var at = 0;
        foreach (var effect in effects)
        {
            if (!effect.Check())
                continue;
            effect.Place = new(at % Line * Step, at / Line * (Side + 26), Side, Side);
            at++;
        }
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
                new Image("Face", "Kit/round-dark") { Place = Place.Fill },
                new Image("Icon", icon) { Place = Place.Inside(9) },
                time = new Text("Time", Type.Small with { Size = 22 }) { Place = new(-6, Side - 10, Side + 12, 28) },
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
            time.Value =
                now == TimeSpan.MaxValue ? ""
                : now.TotalHours >= 1 ? $"{(int)now.TotalHours} h"
                : $"{now:m\\:ss}";
            return true;
        }
    }
}
