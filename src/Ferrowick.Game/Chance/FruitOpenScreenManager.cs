using SkiaSharp;

namespace Ferrowick;

/// <summary>The player eats an odd fruit: three bites, a flash, and there is his new talent. It was his before the first bite.</summary>
public sealed class FruitOpenScreenManager : Screen<FruitOpenScreenManager>
{
    const float Falling = 0.5f, Bite = 0.55f, Told = 1, Done = 2;       // seconds: the description comes after the name, then he may go
    const int Bites = 3;

    readonly InnateAbility selectedAbillity;
    readonly SceneObject stage;
    readonly Image fruit, glow;
    readonly Text tapToEat;
    readonly Plain flash;
    SceneObject? talent, abilityDescArea;
    Image? abilityIcon;
    PushButton? tapToClose;
    float age, eaten = -1;

    /// <summary>None when the player has every talent: then there is nothing to eat.</summary>
    public static FruitOpenScreenManager? Show(string winFrom) => Hub.WinTalent(winFrom) is { } talent ? Open(new FruitOpenScreenManager(talent)) : null;

    FruitOpenScreenManager(InnateAbility talent) : base("FruitOpenScreenManager", new SceneObject("Screen") { Place = Place.Fill })
    {
        selectedAbillity = talent;
        Order = 14500;
        board.Add(new Rays(new(0x35, 0xB6, 0xA8), 14) { Place = Place.Fill });
        board.Add(stage = new SceneObject("Stage") { Place = Place.At(0.5f, 0.5f, 1080, 1080) });
        stage.Add(glow = new Image("Glow", "Kit/glow") { Place = new(160, 70, 760, 760), Opacity = 0.5f });
        stage.Add(fruit = new Image("Fruit", "Art/odd-fruit") { Place = new(340, 210, 400, 467), Pivot = new(0.5f, 0.1f) });
        stage.Add(tapToEat = new Text("TapToEat", Type.Title) { Key = "tap_to_eat", Place = new(90, 760, 900, 80), Active = false });
        board.Add(flash = new Plain("Flash", SKColors.White) { Place = Place.Fill, Opacity = 0, Touchable = false });
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        MainMusic.instance?.UnpriorizeMusic();
        After(World.Current.Real, Falling, () => Hub.Calls.Sound("quando_cai_um_personagem_de_uma_construcao_opcao1"));
    }

    protected override void OnDestroyed() => MainMusic.instance?.PriorizeMusic();

    protected override void OnReleased(bool inside)
    {
        if (eaten >= 0 || age < 2 * Falling) return;
        eaten = 0;
        tapToEat.Active = false;
        Hub.Calls.Sound(Sfx.Press);
        Hub.Calls.Sound("ultra_rare_chest");
        Hub.Calls.Statistic($"devil_fruit_{selectedAbillity.attrName}");
        Hub.Calls.News("player_got_devil_fruit");
    }

    protected override void OnFrame()
    {
        age += World.Current.Real.Delta;
        if (eaten < 0) { Wait(); return; }
        var before = eaten;
        eaten += World.Current.Real.Delta;
        if (eaten < Bites * Bite) { Chew(before); return; }
        if (talent == null) ShowStats();
        var since = eaten - Bites * Bite;
        flash.Opacity = Math.Max(0, 1 - since / 0.5f);
        abilityIcon!.Scale = new(Ease.Back(Math.Min(1, since / 0.45f)));
        abilityDescArea!.Opacity = Math.Clamp((since - Told) / 0.3f, 0, 1);
        tapToClose!.Active = since > Done;
    }

    void Wait()
    {
        var (fallen, landed) = (Math.Min(1, age / Falling), Math.Clamp((age - Falling) / 0.35f, 0, 1));
        fruit.Shift = new(0, 900 * (1 - fallen * fallen));
        fruit.Scale = new(1 + 0.12f * MathF.Sin(landed * MathF.PI), 1 - 0.12f * MathF.Sin(landed * MathF.PI));
        fruit.Turn = 4 * MathF.Sin(age * 2) * landed;
        tapToEat.Active = age > 2 * Falling;
        tapToEat.Scale = new(1 + 0.04f * MathF.Sin(age * 4));
    }

    void Chew(float before)
    {
        var (bite, part) = ((int)(eaten / Bite), eaten % Bite / Bite);
        if (bite > (int)(before / Bite) || before == 0)
        {
            fruit.Picture = bite < Bites - 1 ? $"Art/odd-fruit-{bite + 1}" : fruit.Picture;
            Hub.Calls.Sound("pop");
            stage.Add(new Burst("Crumbs", 9, 300, 0.7f, 900, 34, "Icons/sparkles")).Position = MainCanvas.Middle(fruit);
        }
        var shake = MathF.Sin(MathF.PI * part);
        (fruit.Turn, fruit.Scale) = ((bite % 2 == 0 ? 9 : -9) * shake, new(1 - 0.08f * shake));
        glow.Opacity = 0.5f + 0.5f * eaten / (Bites * Bite);
        flash.Opacity = bite == Bites - 1 ? Ease.In(part) : 0;
    }

    void ShowStats()
    {
        (fruit.Active, tapToEat.Active) = (false, false);
        stage.Add(talent = new SceneObject("Talent")
        {
            Place = Place.Fill,
            Children =
            [
                new Image("Ribbon", "Kit/ribbon") { Place = new(220, 96, 640, 106), Children = [new Text("AbilityName", Type.Title) { Key = "PVPPets/" + selectedAbillity.attrName, Place = new(50, 6, 540, 76) }] },
                abilityIcon = new Image("AbilityIcon", selectedAbillity.attrIconPath) { Place = new(370, 290, 340, 340) },
                abilityDescArea = new Image("AbilityDescArea", "Kit/panel")
                {
                    Place = new(90, 700, 900, 180),
                    Opacity = 0,
                    FadesWhole = true,
                    Children = [new Text("AbilityDesc", Type.Body) { Key = "PVPPets/" + selectedAbillity.attrDesc, Place = new(50, 30, 800, 116) }],
                },
                tapToClose = new PushButton("Confirm", "green", Type.Main, "close") { Place = new(350, 924, 380, 112), Pressed = Close, Active = false },
            ],
        });
        stage.Add(new Burst("Shine", 18, 620, 1.2f, 500, 48, "Icons/star", "Icons/sparkles") { Place = new(540, 440, 0, 0) });
    }
}
