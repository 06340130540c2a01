/*
 * Puts a BadLine between Cy's game and the server, stalls it while he opens the hall of fame, and
 * cuts it in the middle of a duel.
 */
namespace Ferrowick.Play;

/// <summary>Cy lives where the line is bad. What the game tells him is true all the same, and what he wins is not lost.</summary>
sealed partial class Evening
{
    const string Board = "LeaderboardManager";
    const string Dialog = "MsgScreenManager";

    static readonly TimeSpan SlowLine = TimeSpan.FromSeconds(0.2);

    void PlayOnABadLine(Server server)
    {
        var line = Started(new BadLine(server.Address) { Delay = SlowLine });
        var cysId = MoveIn("Cy");
        var cy = Open("Cy", "--cloud", line.Address);
        cy.Await("word from the server", () => cy.Offers("Standing/Rank") && cy.Offers("WorldBoss"));

        // The stall comes before the click, so that the answer cannot arrive before the looking
        // message has been seen.
        line.Stalls = true;
        cy.Click("Standing/Rank", until: () => cy.Shows(Board, "Looking"));
        line.Stalls = false;
        cy.Await("the hall of fame", () => !cy.Shows(Board, "Looking"));
        cy.Click($"{Board}/Board/Close", until: () => cy.Offers("LeftDoors/Bar"));
        Tell("The hall of fame has told Cy that it was looking, and was filled when his line no longer stalled.");

        EnterBar(cy);
        StartDuel(cy, StrangersRow);
        // Cut only after the duel has begun, so that its result arises without a connection.
        line.Cut();
        cy.Click("SkipButton", until: () => cy.Shows(Dialog, "Its points follow"));
        if (Score() != "null")
            throw new PlayFailure("The server has a score that nobody could send.");
        line.Mend();
        Patience.Until(() => Score() != "null", () => "The points of Cy's duel have never come.");
        cy.Close();
        Tell("Cy has fought a duel while his line was cut, and its points came when it was mended.");

        // This asks the server itself and not through Cy's line, so it works during the cut too.
        // The answer null means no score.
        string Score() => server.Operate("get", $"000-PVPTop/{cysId}").Trim();
    }
}
