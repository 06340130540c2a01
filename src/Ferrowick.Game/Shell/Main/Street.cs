namespace Ferrowick;

/// <summary>The street above the mine, where the day's battle is fought: behind the fighters dusk and confetti, over them numbers and banners.</summary>
public sealed class Street : SceneObject
{
    const float WarningStays = 4;

    public readonly BattleField field;
    public readonly SceneObject middleBattlePoint;
    readonly SceneObject behind, over;
    readonly List<(string Icon, BigInteger Number)> gained = [];

    public Street() : base("CityArea") => Children =
    [
        new Dusk(),
        behind = new SceneObject("Behind") { Place = Place.Fill, Touchable = false },
        field = new BattleField { Children = [middleBattlePoint = new SceneObject("Middle") { Place = Place.At(0.5f, 0.85f, 2, 2) }] },
        over = new SceneObject("Over") { Place = Place.Fill, Touchable = false },
    ];

    protected override void OnCreated()
    {
        Hub.Calls.Gained += (what, number) => { if (what != "day") gained.Add(($"Icons/{(what == "horn" ? "horn" : "tear")}", number)); };
        Hub.Calls.DayWon += Cheer;
        Hub.Calls.BossComes += boss => Warn("boss", boss.IsBossWithTimer ? World.Current.Texts["boss_time"].Replace("value", $"{boss.TimeLeft:0}") : World.Current.Texts["boss_comes"], "warning_boss", WarningStays);
        Hub.Calls.BossStays += _ => Warn("boss_stays", World.Current.Texts["boss_rests"], "defeated", 3);
        Hub.Calls.BossHeals += Heal;
    }

    void Cheer()
    {
        over.Clear();
        over.Add(new VictoryScreen([.. gained]));
        behind.Add(new Confetti());
        gained.Clear();
        Hub.Calls.Sound("victory");
    }

    void Warn(string title, string text, string sound, float life)
    {
        if (!Hub.Sleeping) over.Add(new WarningScreenView(title, text, life));
        Hub.Calls.Sound(sound);
    }

    void Heal(EnemyEntity boss)
    {
        if (Hub.Sleeping) return;
        var at = field.Above(boss);
        over.Add(new Burst("Healing", 16, 220, 1.4f, -160, 44, "Icons/heart", "Icons/plus") { Place = new(at.X, at.Y + 0.4f * boss.size, 1, 1) });
        Hub.Calls.Sound("healing");
    }
}
