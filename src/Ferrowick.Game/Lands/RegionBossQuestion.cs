using static Ferrowick.Staging;

namespace Ferrowick;

/// <summary>The question before a region's boss: he steps out of his portal, and the button counts down until it opens.</summary>
public sealed class RegionBossQuestion : MsgScreenManager
{
    const float BossViewHeight = 400;

    public static void Show(int expeditionID, Action<bool> answered) => Open(() => new RegionBossQuestion(expeditionID, answered));

    RegionBossQuestion(int expeditionID, Action<bool> answered)
        : base("expedition_boss", answered)
    {
        // Only the player opens it, and in landscape its button lies where the portal's was.
        SecondsToSee = DoubleClickSeconds;
        var region = Lands.expeditions[expeditionID];
        Hub.expeditionBossLife.TryAdd(expeditionID, region.bossLife);

        AddBoss(region);
        AddBossLife(Hub.expeditionBossLife[expeditionID], region.bossLife);
        var armor = Translate("expedition_boss_armor_info", BossFigure(region.bossArmor));
        var time = Translate("expedition_boss_time_info", Durations.Remaining(region.timeToDefeat));
        var facts = new Row("Facts")
        {
            Shares = true,
            Gap = 14,
            Children =
            [
                BossFact("ExpeditionBossArmor", "Icons/shield", armor, "land_boss_bounce"),
                BossFact("ExpeditionBossTimeDuration", "Icons/hourglass", time, "land_boss_time"),
            ],
        };
        Put(facts, height: 108, gap: SmallGap);
        Write("BossKillingInfoTxt", Lettering.Body with { Size = 30 }, Translate("expedition_boss_killing_info"));
        AddAttackButton();
    }

    protected override bool TapToContinue => true;

    /// <summary>Before the portal opens, the attack is refused and the question stays.</summary>
    protected override bool ClosesOnYes => false;

    static string BossFigure(BigInteger number) => MainBehaviour.FormatNumber(number, true, true);

    void AddBoss(Expedition region)
    {
        const float groundHeight = 38;
        const float feet = BossViewHeight - groundHeight;
        const float stepOutSeconds = 0.4f;
        var boss = new Standing(region.bossName, x: 500, feet, size: 340, facesLeft: true) { Pivot = new(0.5f, 0) };
        var player = new Standing(Hub.OwnRecipeOnFoot, x: 172, feet, size: 190);
        var view = Framed(
            "ExpeditionBossArea",
            default,
            Decor("Art/portal-night", 0, 0, Inner, BossViewHeight),
            Decor("Art/portal", 366, 10, 302, 340),
            boss,
            player,
            Tag(PvpRank.Icon($"{region.bossRank}"), Translate("portal_of_rank", region.bossRank), 26, 26, 310)
        );
        Put(view, BossViewHeight, gap: 0)
            .Attach(new Animator { Unscaled = true, ["StepOut"] = new(stepOutSeconds, StepOut) })
            .Play("StepOut");

        void StepOut(float t)
        {
            var inside = 1 - Ease.Out(t);
            boss.Scale = new(1 - 0.25f * inside);
            boss.Shift = new Vector2(20 * inside);
            player.Shift = new(-12 * (1 - inside), 0);
        }
    }

    /// <summary>The bar lies on the lower edge of the frame.</summary>
    void AddBossLife(BigInteger left, BigInteger full)
    {
        const float barHeight = 60;
        const float barOverFrame = 28;
        const float barLeft = 54;
        const float barRight = 40;
        const float heartSide = 84;
        const float heartLeft = 20;
        const float roomUnderFrame = 50;
        var words = new Text("BossHPTxt", Lettering.Small with { Size = 32, Rim = 3.5f })
        {
            Value = Translate("expedition_boss_hp_info", BossFigure(left), BossFigure(full)),
        };
        var bar = new Place(Margin + barLeft, below - barOverFrame, Inner - barLeft - barRight, barHeight);
        board.Add(Gauge("ExpeditionBossLife", "ruby", words, bar)).Value = (float)((double)left / (double)full);
        board.Add(Decor("Icons/heart", Margin + heartLeft, bar.Y + (barHeight - heartSide) / 2, heartSide));
        below += roomUnderFrame;
    }

    static Image BossFact(string name, string icon, string words, string remarkKey)
    {
        const float textLeft = 84;
        var remark = Lettering.Remark with { Colour = Lettering.Brown, Size = 24 };
        return new(name, "Kit/panel-inset")
        {
            Children =
            [
                Decor(icon, 10, 20, 68),
                Words(words, Lettering.Heading with { Size = 34 }, Across.Between(textLeft, right: 12, y: 12, height: 48)),
                Caption(remarkKey, remark, Across.Between(textLeft, right: 10, y: 58, height: 34)),
            ],
        };
    }

    /// <summary>The button is grey and counts down until the portal opens. Then it is green.</summary>
    void AddAttackButton()
    {
        const float inset = 84;

        // The word for the open portal is short, so the icon moves up to it.
        const float iconShiftWhenOpen = 120;
        var attack = Put(new PushButton("AttackBtn", "grey") { Does = Yes }, ButtonHeight, Gap, across: Inner - 2 * inset);
        var icon = attack.Add(Decor("Icons/clock", 34, 18, 70));
        attack.Add(new Reading<int>("TimerArea", Lettering.Main, () => Lands.SecondsToPortal, Follow) { Place = new(110, 14, 460, 78) });

        string Follow(int secondsLeft)
        {
            var isOpen = Lands.PortalIsOpen;
            attack.Face = isOpen ? "green" : "grey";
            icon.Picture = isOpen ? "Icons/sword" : "Icons/clock";
            icon.Shift = new(isOpen ? iconShiftWhenOpen : 0, 0);
            return isOpen ? Lands.bossTimerText : $"{Translate("land_boss_opens")} {Lands.bossTimerText}";
        }
    }
}
