/*
 * Adds the boss's rank, life, armour and time limit to the dialog, then the button that leads to
 * the fight. Show calls it after Say has put the picture and the texts, and a press goes through
 * Yes to the dialog's callback.
 */
namespace Ferrowick;

/// <summary>Before the boss of a land: who waits behind the portal, and how long until it opens.</summary>
public sealed partial class MsgScreenManager
{
    void AskForLandBoss(int expeditionID)
    {
        var land = Lands.expeditions[expeditionID];
        // Gives a boss without a stored life its full one, so that the lookup below finds an
        // entry. A life already stored is kept.
        Hub.expeditionBossLife.TryAdd(expeditionID, land.bossLife);

        Fact("ExpeditionBossArea", "Icons/portal", Local("portal_of_rank").Replace("value", $"{land.bossRank}"));
        Fact(
            "ExpeditionBossLife",
            "Icons/heart",
            Local("expedition_boss_hp_info")
                .Replace("value1", Full(Hub.expeditionBossLife[expeditionID]))
                .Replace("value2", Full(land.bossLife))
        );
        Fact("ExpeditionBossArmor", "Icons/shield", Local("expedition_boss_armor_info").Replace("value", Full(land.bossArmor)));
        Fact(
            "ExpeditionBossTimeDuration",
            "Icons/hourglass",
            Local("expedition_boss_time_info").Replace("value", $"{land.timeToDefeat / 60}:{land.timeToDefeat % 60:00}")
        );
        below += 10;
        Write("BossKillingInfoTxt", Type.Remark with { Size = 28, Align = Align.Centre }, Local("expedition_boss_killing_info"));

        var attack = Put(new PushButton("AttackBtn", "green", Type.Main) { Pressed = Yes }, ButtonHeight);
        // Only the caption follows the timer: it shows bossTimerText while that has text, and
        // "enter" otherwise.
        attack.Add(
            new Reading<string>("TimerArea", Type.Main, () => Lands.bossTimerText, text => text.Length > 0 ? text : Local("enter"))
            {
                Place = Place.Inside(16),
            }
        );

        static string Full(BigInteger number) => MainBehaviour.FormatNumber(number, true, true);
    }
}
