/*
 * Chooses what to measure from the command line. Special commands are matched first by their
 * shape, and any other words pick entries of the table by name. Only the crowd commands return a
 * result of their own as exit code; all other ways that end normally return 0.
 */
using Ferrowick.Bench;

// The words on the command line choose from this list; without any, all of it runs. Long measurements have their own commands below.
var all = new (string Name, Action Run)[]
{
    ("rules", Rules.Run),
    ("lists", Lists.Run),
    ("boards", Boards.Run),
    ("skills", Skills.Run),
    ("battle", FullStreet.Run),
    ("duel", Duelling.Run),
    ("bar", BarHall.Run),
    ("worldboss", WorldBoss.Run),
    ("regionbosses", RegionBosses.Run),
    ("away", Away.Run),
    ("map", MapDragging.Run),
    ("upgrades", Upgrades.Run),
    ("saving", Saving.Run),
    ("store", Queries.Run),
    ("store", Renumbering.Run),
    ("drawing", Painting.Run),
    ("idle", () => Idling.OnEveryScreen(1920, 1080)),
    ("idle", () => Idling.OnEveryScreen(3840, 2160)),
    ("dice", Throwing.Run),
};

// A pattern must fit in full: "sheets" without a folder falls through to the table, finds no such
// name and runs nothing. Names in the table may repeat, so "idle" runs both sizes. A crowd size
// that is not a number throws.
if (args is ["sheets", var folder, .. var families])
    Sheets.Draw(folder, families);
else if (args is ["crowd"])
    return Crowd.OnTwoServers(Crowd.FullSize);
else if (args is ["crowd", var fewer, "postgres"])
    return Crowd.OnTwoServers(int.Parse(fewer));
else if (args is ["crowd", var players])
    return Crowd.OnOneServer(int.Parse(players));
else if (args is ["strangers", .. var attacks])
    Attacks.Run(attacks);
else if (args is [Attacks.HonestPlayers, var server])
    await Attacks.Converse(server);
else if (args is [BareHub.Command, var url])
    BareHub.Serve(url);
else if (args is ["hours"])
    Idling.ForHours();
else if (args is ["late-save", var saves])
    LateTown.Write(saves);
else if (args is ["start", .. var program])
    Starting.Run(program.SingleOrDefault());
else if (args is [Starting.EmptyWindowCommand, var sign])
    Starting.ShowEmptyWindow(sign);
else
    foreach (var (name, run) in all)
        if (args.Length == 0 || args.Contains(name))
            run();
return 0;
