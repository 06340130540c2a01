namespace Ferrowick;

/// <summary>
/// Rewards fly to the widget that counts them. The player owns all of a reward from the start; only the number shown waits.
/// Each icon that lands adds an equal share to it, and the last one adds the rest.
/// </summary>
public sealed partial class MainCanvas
{
    const float ScatterRadius = 150;
    const float ScatterRadiusInDetails = 30;
    const float IconSize = 64;
    const float NoveltyIconSize = 96;
    const float SecondsBetweenIcons = 0.03f;
    const float SecondsBetweenFragments = 0.05f;
    const float NoveltyHoverSeconds = 1.3f;

    /// <summary>The bag button of the battle, once there is one.</summary>
    public SceneObject? lootBtn
    {
        get => field.OrNone();
        set;
    }

    /// <summary>Lets icons fly for a reward that has already been given.</summary>
    /// <param name="type">"coin", "fragment_raro", "orb_epico" …; what is unknown flies as rubies</param>
    public void ShowWinEffect(string type, int quantity, Action? finished = null)
    {
        // Only the bar has a counter for meat.
        if (quantity < 1 || (type == "meat" && BarScreenManager.instance is null))
        {
            finished?.Invoke();
            return;
        }
        if (!Hub.effectsState && quantity > 1)
            quantity /= 2;
        Start(Fly(type, quantity, finished));
    }

    IEnumerator<Wait> Fly(string type, int quantity, Action? finished)
    {
        var (icon, goal) = Reward(type);
        var inDetails = FlightInDetails(type);
        goal = inDetails?.Goal ?? goal;
        var counter = goal as Counter;
        var heldBack = counter?.Await() ?? BigInteger.Zero;
        var share = heldBack / quantity;
        var left = quantity;
        var isNovelty = type is "unlocked_bag" or "rebirth_up_11" or "rebirth_up_12" or "store_up_16" or "bag_upgrade" or "mount_upgrade";
        try
        {
            for (var i = 0; i < quantity; i++)
            {
                Hub.Calls.Sound("pop");
                var flight = new GoToEffect(
                    icon,
                    isNovelty ? NoveltyIconSize : IconSize,
                    counter?.Icon ?? goal,
                    Land,
                    isNovelty ? NoveltyHoverSeconds : 0
                );
                effectTopArea.Add(flight).From =
                    inDetails is { } way ? way.From + ScatterRadiusInDetails * Scatter()
                    : isNovelty ? Middle(topView.street.middleBattlePoint)
                    : Middle(OnTop ? topView.street : this) + ScatterRadius * Scatter();
                yield return Wait.Seconds(type.Contains("fragment") ? SecondsBetweenFragments : SecondsBetweenIcons);
            }
            yield return Wait.Until(() => left == 0);
        }
        finally
        {
            if (counter != null)
                counter.Flying -= heldBack;
        }
        finished?.Invoke();

        void Land()
        {
            left--;
            if (goal.Destroyed)
                return;
            Hub.Calls.Sound("count");

            // Only the last one bursts, or the pieces would cover the number that is counting up.
            if (left == 0)
                Explosion(counter?.Icon ?? goal, icon, pieces: 8);
            if (counter == null)
            {
                goal.Get<Animator>()?.Play(inDetails is null ? "BotFrag" : "Pop");
                return;
            }
            var brought = left == 0 ? heldBack : share;
            heldBack -= brought;
            counter.Flying -= brought;
            counter.Pop();
        }
    }

    /// <summary>While a hero's details are open, fragments fly to his portrait and a star to its place.</summary>
    static (Vector2 From, SceneObject Goal)? FlightInDetails(string type)
    {
        if (StatsScreen.instance is not { closing: false, TopImgReference: { } portrait } details)
            return null;
        if (type.StartsWith("fragment_", StringComparison.Ordinal))
            return (Middle(details.RarityFragment), portrait);
        if (type == "star" && details.GetNextStarRect() is { } star)
            return (Middle(details.StarObject), star);
        return null;
    }

    static Vector2 Scatter()
    {
        var turn = MathF.Tau * Random.Shared.NextSingle();
        return MathF.Sqrt(Random.Shared.NextSingle()) * new Vector2(MathF.Cos(turn), MathF.Sin(turn));
    }

    (string Icon, SceneObject Goal) Reward(string type)
    {
        var heroes = tabs.all[(int)MainScreens.HEROIS];
        var rebirth = tabs.all[(int)MainScreens.RENASCER];
        var store = tabs.all[(int)MainScreens.LOJA];
        var pets = tabs.all[MainBehaviour.PetsTab];
        return type switch
        {
            "coin" => ("Icons/coin", topView.cityThings.coins),
            "lagrima" => ("Icons/tear", topView.cityThings.lagrimas),
            "horn" => ("Icons/horn", topView.cityThings.horns),
            "meat" => ("Icons/meat", BarScreenManager.instance!.meatRect),
            "fragment_normal" => ("Icons/fragment-stone", heroes),
            "fragment_raro" => ("Icons/fragment-jade", heroes),
            "fragment_super_raro" => ("Icons/fragment-azure", heroes),
            "fragment_ultra_raro" => ("Icons/fragment-violet", heroes),
            "fragment_lendario" => ("Icons/fragment-amber", heroes),
            "star" => ("Icons/star", heroes),
            ['m', 'e', 'd', 'a', 'l', '_', .. var rank] => ("Icons/medal-" + rank, heroes),
            "orb_comum" => ("Icons/orb-leaf", pets),
            "orb_incomum" => ("Icons/orb-water", pets),
            "orb_epico" => ("Icons/orb-storm", pets),
            "orb_mitico" => ("Icons/orb-fire", pets),
            "orb_divino" => ("Icons/orb-light", pets),
            "orb_demoniaco" => ("Icons/orb-shadow", pets),
            "unlocked_bag" => ("Icons/bag", lootBtn ?? store),
            "rebirth_up_11" or "rebirth_up_12" => ("Icons/ghost-dwarf", rebirth),
            "store_up_16" => ("Icons/upgrade", store),
            "bag_upgrade" => ("Icons/bag", store),
            "mount_upgrade" => ("Icons/horseshoe", store),
            _ => ("Icons/ruby", topView.rubies),
        };
    }
}
