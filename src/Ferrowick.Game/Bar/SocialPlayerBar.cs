using static Ferrowick.BarPieces;

namespace Ferrowick;

/// <summary>A row of the hall: somebody to fight, the question before the duel, and the cooldown after it.</summary>
public sealed partial class SocialPlayerBar : SceneObject
{
    public enum Kind
    {
        Guest,

        /// <summary>A random opponent, whom the duel makes up.</summary>
        Stranger,
        VastoLord,
    }

    enum Offer
    {
        /// <summary>It is not known yet whether he may be fought.</summary>
        Nothing,
        Fight,
        Question,
        Cooldown,
    }

    readonly Hall hall;
    readonly Kind kind;

    DateTime? restsUntil;
    bool validatingFight;
    bool readingRecord;
    bool spentForToday;

    public SocialPlayer? ThisSocialPlayer { get; private set; }
    public BarSocialPlayer? ThisBarSocialPlayer { get; private set; }

    public string GetUID => ThisBarSocialPlayer?.Uid ?? "";
    public long GetTimestamp => ThisBarSocialPlayer?.Timestamp ?? 0;

    static FirebaseManager Manager => FirebaseManager.instance!;

    // Who it is

    /// <summary>The player's record is read when the row first comes into view.</summary>
    public void GetPlayerInfo(BarSocialPlayer entry)
    {
        ThisBarSocialPlayer = entry;
        InView = false;
    }

    protected override void OnFirstFrame()
    {
        if (kind == Kind.Guest)
            ReadRecord();
    }

    void ReadRecord()
    {
        if (ThisBarSocialPlayer is { CarriesProfile: true } entry)
        {
            ThisSocialPlayer = entry.GetSocialPlayerValues();
            Build();
            return;
        }
        readingRecord = true;
        Manager.PegarInformacoesDoPlayer(
            GetUID,
            this,
            player =>
            {
                readingRecord = false;
                ThisSocialPlayer = player;
                Build();
                if (player is not null && !Destroyed)
                    Manager.PegarRankDoPlayer(player.uid, ShowRank);
            }
        );
    }

    void ShowRank(string rank)
    {
        ThisSocialPlayer = ThisSocialPlayer! with { pvpScore = PvpRank.OrBeginner(rank) };
        Build();
    }

    /// <summary>He has come in again, or a duel against him is over. A record that could not be read gets another try.</summary>
    public void UpdatePlayerInfo(BarSocialPlayer? updated)
    {
        if (kind != Kind.Guest)
            return;
        ThisBarSocialPlayer = updated ?? ThisBarSocialPlayer;
        if (ThisSocialPlayer is null && InView && !readingRecord)
            ReadRecord();
        Build();
        Shine();
    }

    void Build()
    {
        if (Destroyed || ThisSocialPlayer is not { } player || ThisBarSocialPlayer is not { } entry)
            return;
        ShowGuest(player, entry.Debuffs);
        OnlyCheckCanFight();
    }

    /// <summary>Without a lord the row is hidden.</summary>
    public void ShowLord(VastoLord? lord)
    {
        if (Offered == Offer.Question && lord?.uid != GetUID)
            StopAsking();
        if (lord is not null)
        {
            ThisSocialPlayer = lord.Player;
            ThisBarSocialPlayer = BarSocialPlayer.Of(lord.uid, timestamp: 0L, duelsToday: 0);
            lordPicture!.Picture = lord.FullArt;
            OnlyCheckCanFight();
        }
        Active = lord is not null;
    }

    // Whether he may be fought

    protected override void OnEnabled() => OnlyCheckCanFight();

    public void OnlyCheckCanFight()
    {
        if (ThisSocialPlayer is not null)
            ThisBarSocialPlayer?.CanFightThisHero(ShowCanFight, forceFetch: false);
    }

    void ShowCanFight(bool mayFight, int lastDuel)
    {
        restsUntil = mayFight || lastDuel < 0 ? null : Hub.pvpHistorics[lastDuel].duelDate + BarSocialPlayer.Rest;
        if (!mayFight)
            Offered = Offer.Cooldown;
        else if (Offered != Offer.Question)
            Offered = Offer.Fight;
    }

    long SecondsOfRest() => restsUntil is { } time ? Math.Max(0, SecondsUntil(time)) : 0;

    protected override void OnFrame()
    {
        ShowDuelsLeft();
        if (restsUntil is null || SecondsOfRest() > 0)
            return;
        restsUntil = null;
        Offered = Offer.Fight;
    }

    /// <summary>After the day's last duel the button turns grey. A lord does not count.</summary>
    void ShowDuelsLeft()
    {
        if (kind == Kind.VastoLord || spentForToday == !Hub.HasDuelsLeft)
            return;
        spentForToday = !Hub.HasDuelsLeft;
        fightBtn.Face = spentForToday ? "grey" : "green";
    }

    // The duel

    void Fight()
    {
        if (spentForToday)
        {
            BarScreenManager.RefuseUntilTomorrow();
            return;
        }
        Hub.Calls.Sound(Sfx.Press);
        hall.Select(this);
    }

    /// <summary>Opens or closes the question before the duel. A row in its cooldown stays as it is.</summary>
    public void ConfirmationsButtonsState(bool asking)
    {
        if (Offered is Offer.Fight or Offer.Question)
            Offered = asking ? Offer.Question : Offer.Fight;
    }

    void RejectFight()
    {
        Hub.Calls.Sound(Sfx.Press);
        StopAsking();
    }

    void StopAsking()
    {
        hall.Deselect();
        ConfirmationsButtonsState(false);
    }

    void ConfirmFight()
    {
        Hub.Calls.Sound(Sfx.Press);
        hall.Deselect();
        if (validatingFight)
        {
            Hub.Calls.Warning("PVPPets/loading_battle");
            return;
        }
        ConfirmationsButtonsState(false);
        if (kind != Kind.Guest)
        {
            BarScreenManager.instance?.StartBattle(ThisSocialPlayer, null, this, isVastoLord: kind == Kind.VastoLord);
            return;
        }
        validatingFight = true;
        ThisBarSocialPlayer!.CanFightThisHero(OnFightChecked, forceFetch: true);
    }

    void OnFightChecked(bool mayFight, int lastDuel)
    {
        validatingFight = false;
        if (mayFight)
        {
            BarScreenManager.instance?.StartBattle(ThisSocialPlayer, ThisBarSocialPlayer, this, isVastoLord: false);
            return;
        }
        // The machine's clock is ahead of the cloud's, so there is no time to count down.
        Hub.Calls.Warning("PVPPets/loading_battle_error");
        restsUntil = null;
        Offered = Offer.Cooldown;
    }

    /// <summary>A row that is still loading has no buttons, and says why when it is pressed.</summary>
    static void OnLoadingPressed() => Hub.Calls.Warning("PVPPets/error_on_load");
}
