using static Ferrowick.BarPieces;

namespace Ferrowick;

/// <summary>The opponents: the Void Lord above the list, the other guests with the newest first, and last a stranger.</summary>
public sealed class Hall : SceneObject
{
    public const int MostGuests = 31;

    const float Gap = 8;

    /// <summary>For so many seconds a row that asks "Start a duel?" keeps the list from moving under the player's hand.</summary>
    const float Freeze = 10;

    readonly ScrollView list;
    readonly OrderedDictionary<string, SocialPlayerBar> allSocialPlayerBar = [];
    readonly List<BarSocialPlayer> queuedToEnterBar = [];
    double frozenUntil;
    VastoLord? wantedLord;

    public Hall(float width, float height)
        : base("Area")
    {
        Place = new(0, 0, width, height);
        list = ScrollingList("Guests", Place, Gap);
        Stranger = list.Content.Add(new SocialPlayerBar(this, SocialPlayerBar.Kind.Stranger, list.Content.Place.Width));
        VastoLordItem = new(this, SocialPlayerBar.Kind.VastoLord, width) { Active = false };
        Children = [VastoLordItem, list];
    }

    public IReadOnlyDictionary<string, SocialPlayerBar> AllSocialPlayerBar => allSocialPlayerBar;
    public SocialPlayerBar Stranger { get; }
    public SocialPlayerBar VastoLordItem { get; }

    /// <summary>Somebody has come in. While the list is frozen he waits, and is shown with the next one who comes.</summary>
    public void OnArrival(BarSocialPlayer entry)
    {
        if (World.Current.Real.Now < frozenUntil)
        {
            queuedToEnterBar.Add(entry);
            return;
        }
        foreach (var arrived in queuedToEnterBar.Prepend(entry))
            if (arrived.Uid != FirebaseManager.instance!.GetUserID)
                AddPlayerInBarList(arrived);
        queuedToEnterBar.Clear();
    }

    /// <summary>Gives a player a row, or refreshes the one he has. In a full hall the oldest row goes first.</summary>
    public void AddPlayerInBarList(BarSocialPlayer entry)
    {
        if (allSocialPlayerBar.Count >= MostGuests)
        {
            var oldest = NewestFirst().Last();
            allSocialPlayerBar.Remove(oldest.GetUID);
            oldest.Destroy();
        }
        if (allSocialPlayerBar.TryGetValue(entry.Uid, out var row))
            row.UpdatePlayerInfo(entry);
        else
        {
            row = new(this, SocialPlayerBar.Kind.Guest, list.Content.Place.Width);
            row.GetPlayerInfo(entry);
            allSocialPlayerBar[entry.Uid] = list.Content.Add(row);
        }
        ReorderAll();
    }

    IEnumerable<SocialPlayerBar> NewestFirst() => allSocialPlayerBar.Values.OrderByDescending(row => row.GetTimestamp);

    void ReorderAll()
    {
        foreach (var (place, row) in NewestFirst().Index())
            row.Index = place;
    }

    /// <summary>A row asks whether to start a duel, so all others stop asking.</summary>
    public void Select(SocialPlayerBar selected)
    {
        frozenUntil = World.Current.Real.Now + Freeze;
        foreach (var row in allSocialPlayerBar.Values.Append(Stranger).Append(VastoLordItem))
            row.ConfirmationsButtonsState(row == selected);
    }

    public void Deselect() => frozenUntil = 0;

    protected override void OnFrame()
    {
        if (World.Current.Real.Now < frozenUntil)
            DuelVersus.PrepareBackground();
    }

    /// <summary>The lord's row is shown once the cloud has told the time, which his cooldown depends on.</summary>
    public void ShowVastoLord(VastoLord? lord)
    {
        wantedLord = lord;
        if (lord is null)
            MakeRoomForLord(false);
        else
            FirebaseManager.instance!.Start(TimeFetcher.GetTimestamp(Show));

        void Show(string timestamp)
        {
            if (timestamp.Length == 0 || wantedLord != lord)
                return;
            VastoLordItem.ShowLord(lord!, BarSocialPlayer.Of(lord!.uid, timestamp, duelsToday: 0));
            MakeRoomForLord(true);
        }
    }

    void MakeRoomForLord(bool present)
    {
        VastoLordItem.Active = present;
        var top = present ? VastoLordItem.Place.Height + Gap : 0;
        list.Place = Place with { Y = top, Height = Place.Height - top };
    }
}
