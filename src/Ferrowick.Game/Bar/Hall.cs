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

    /// <summary>Those who wait at the door while the list is frozen, because each of them moves its rows.</summary>
    readonly Queue<Action> queuedToEnterBar = [];
    double frozenUntil;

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

    bool IsFrozen => World.Current.Real.Now < frozenUntil;

    /// <summary>Shows who was there before the player, the newest first. More than the hall holds would push each other out.</summary>
    public void Fill(List<BarSocialPlayer> present)
    {
        foreach (var guest in present.Take(MostGuests))
            OnArrival(guest);
    }

    public void OnArrival(BarSocialPlayer entry)
    {
        if (entry.Uid != FirebaseManager.instance!.GetUserID)
            Admit(() => AddPlayerInBarList(entry));
    }

    /// <param name="lord">none when he has left</param>
    public void ShowVastoLord(VastoLord? lord)
    {
        // His own row changes at once, so that nobody is asked to fight a lord who has left. Only the list below it may have to wait.
        if (VastoLordItem.Active)
            VastoLordItem.ShowLord(lord);
        Admit(() => PlaceLord(lord));
    }

    void Admit(Action enter)
    {
        queuedToEnterBar.Enqueue(enter);
        OpenDoor();
    }

    void OpenDoor()
    {
        while (!IsFrozen && queuedToEnterBar.TryDequeue(out var enter))
            enter();
    }

    /// <summary>Gives a player a row, or refreshes the one he has. In a full hall the oldest row goes first.</summary>
    void AddPlayerInBarList(BarSocialPlayer entry)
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
        if (IsFrozen)
            DuelVersus.PrepareBackground();
        else
            OpenDoor();
    }

    /// <summary>The lord's row stands above the list, which makes room for it.</summary>
    void PlaceLord(VastoLord? lord)
    {
        VastoLordItem.ShowLord(lord);
        var top = VastoLordItem.Active ? VastoLordItem.Place.Height + Gap : 0;
        list.Place = Place with { Y = top, Height = Place.Height - top };
    }
}
