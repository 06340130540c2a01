using System.Diagnostics;
using System.Globalization;
using Ferrowick.Cloud;
using Ferrowick.Server;
using Ferrowick.Tests.Mail;

namespace Ferrowick.Tests.Keeping;

/// <summary>The server's program, started as an operator starts it, on the own cloud of a game that is running.</summary>
public sealed class OperatorCommandTests : IDisposable
{
    readonly GameFixture game = new(kept: true);

    public void Dispose() => game.Dispose();

    static (int ExitCode, string Output, string Error) Run(params string[] words)
    {
        using var program = Process.Start(
            new ProcessStartInfo("dotnet", ["exec", typeof(CloudServer).Assembly.Location, .. words])
            {
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            }
        )!;
        var output = program.StandardOutput.ReadToEnd();
        var error = program.StandardError.ReadToEnd();
        program.WaitForExit();
        return (program.ExitCode, output.Trim(), error.Trim());
    }

    string Operate(params string[] words)
    {
        var (exitCode, output, error) = Run(["--data", game.Device.Folder!, .. words]);
        Assert.Equal((0, ""), (exitCode, error));
        return output;
    }

    [Fact]
    public void An_operator_is_told_when_the_letters_to_all_have_become_too_many_to_be_read()
    {
        game.Play(1);
        var letters = Enumerable.Range(0, 200).ToDictionary(number => $"000-MailBox/old{number}", _ => (object?)new string('가', 1600));
        game.Records.Update(letters);
        Assert.Equal("", Operate("set", "000-MailBox/fair", "\"short\""));
        game.Records.Update(letters.ToDictionary(letter => letter.Key + "too", letter => letter.Value));
        var (exitCode, _, error) = Run("--data", game.Device.Folder!, "set", "000-MailBox/fair", "\"short\"");
        Assert.Equal(0, exitCode);
        Assert.Contains("Remove old ones", error);
    }

    [Fact]
    public void Records_and_files_are_written_read_and_removed_and_the_game_hears_of_it()
    {
        game.Play(1);
        Operate("set", "000-WorldEvents/ChatEnable", "\"False\"");
        Assert.True(game.Until(() => !FirebaseManager.instance!.GlobalLogActived, within: 2));

        Operate("set", "Kinds", """{"list": [7, 1.5], "text": "true", "truth": true}""", "--in", Databases.Snow);
        Assert.Equal(
            """{"list":{"1":7,"2":1.5},"text":"true","truth":true}""",
            string.Concat(Operate("get", "Kinds", "--in", Databases.Snow).Split())
        );
        Assert.Equal(7L, game.Records.In(Databases.Snow).Get("Kinds/list/1").Value);
        Operate("remove", "Kinds", "--in", Databases.Snow);
        Assert.False(game.Records.In(Databases.Snow).Get("Kinds").Exists);

        var file = Path.Combine(game.Device.Folder!, "picture");
        File.WriteAllBytes(file, [1, 2, 3]);
        Operate("put", "Bosses/snail.png", file);
        game.Keep();
        Assert.Equal([1, 2, 3], game.Records.In(Databases.Files).Get("Bosses/snail.png").Bytes);
    }

    [Fact]
    public void A_letter_that_an_operator_writes_is_claimed_in_the_running_game()
    {
        Operate("set", $"000-MailBoxIndividual/{game.Id}/sorry-1", """{"desc": "The cart was late.", "reward1": "gold;200"}""");
        Assert.True(game.Until(() => Post.MailBox.IndividualLetters.Count == 1, within: 3));
        game.OpenPostOffice();
        game.Click("Previous");
        Assert.Equal("The cart was late.", game.Reads("LetterDesc"));
        game.Click("RewardArea/Claim");
        Assert.Equal(200, (int)Hub.gold);
    }

    [Fact]
    public void A_boss_comes_when_he_is_called_and_a_new_code_opens_the_console()
    {
        // Whatever the hour, no fight is on.
        game.Play(1);
        game.Records.Set("000-WorldBossRoom/TimeToStart", "01/01/2999 00:00:00");
        game.Records.Set("000-WorldBossRoom/BossStarted", false);
        Operate("boss", "--after", "30");
        var start = DateTime.Parse(game.Records.Get("000-WorldBossRoom/TimeToStart").Text!, CultureInfo.InvariantCulture);
        Assert.InRange((start - DateTime.UtcNow).TotalMinutes, 28, 30);
        Operate("boss", "snail");
        game.Keep();
        var room = game.Records.Get("000-WorldBossRoom");
        Assert.Equal(("snail", true), (room["CurrentSelectedBoss"].Text, room["BossStarted"].Truth));

        var code = Operate("console-code");
        Assert.Matches(@"^\d{14}$", code);
        bool? isOpen = null;
        FirebaseManager.instance!.cloud.ShowConsoleCode(code, answer => isOpen = answer);
        Assert.True(game.Until(() => isOpen == true, within: 2));
    }

    [Fact]
    public void A_mistake_is_told_in_one_line_and_changes_nothing()
    {
        game.Play(1);
        var folder = game.Device.Folder!;
        var mistyped = Path.Combine(folder, "mistyped");
        string[][] mistakes =
        [
            ["--data", folder, "set", "000-WorldEvents/ChatEnable", "False"],
            ["--data", folder, "remove", "000-WorldEvents/"],
            ["--data", folder, "boss", "dragon"],
            ["--data", mistyped, "set", "000-WorldEvents/ChatEnable", "\"False\""],
        ];
        foreach (var words in mistakes)
        {
            var (exitCode, _, error) = Run(words);
            Assert.Equal(1, exitCode);
            Assert.Matches(@"\A[^\n]+\z", error);
        }
        Assert.Equal("True", game.Records.Get("000-WorldEvents/ChatEnable").Text);
        Assert.False(Directory.Exists(mistyped));
    }
}
