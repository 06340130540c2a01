using static SDL.SDL3;

namespace Ferrowick;

/// <summary>The program's second way to start. It keeps a folder of its own, so it can run beside a game and touches no save.</summary>
static class OperatorsConsole
{
    public const string CodeVariable = "FERROWICK_CONSOLE_CODE";

    static readonly TimeSpan GateStep = TimeSpan.FromMilliseconds(10);

    public static int Run(Arguments wishes, string rateService)
    {
        var device = new Device(Path.Combine(wishes.Data, "console")) { Cloud = Path.Combine(wishes.Data, "cloud.db") };
        CloudChoice.Choose(device, wishes.Cloud);
        if (CloudChoice.IsWrongAddress(device))
        {
            Console.Error.WriteLine("--cloud takes an address such as http://HOST:5080.");
            return 1;
        }
        var code = Environment.GetEnvironmentVariable(CodeVariable) ?? "";
        var (width, height) = wishes.Size ?? Window.PlainSize;
        var world = Game.OpenConsole(device, new(code, rateService, Console.Error.WriteLine), width, height);
        var console = ConsoleScreenManager.instance!;
        try
        {
            // No window opens before the cloud has accepted the code.
            while (console.Gate == ConsoleGate.Pending && world.Errors.Count == 0)
            {
                world.Step((float)GateStep.TotalSeconds);
                Thread.Sleep(GateStep);
            }
            if (console.Gate == ConsoleGate.Open)
                return Show(world, wishes);
            Console.Error.WriteLine(Refusal(console.Gate) ?? world.Errors[0].Error.Message);
            return 1;
        }
        finally
        {
            console.Close();
            device.Preferences.Save();
        }
    }

    static string? Refusal(ConsoleGate gate) =>
        gate switch
        {
            ConsoleGate.NoCode => $"{CodeVariable} must hold the console's code of {ConsoleSettings.CodeDigits} digits.",
            ConsoleGate.WrongCode => $"The cloud does not accept the code in {CodeVariable}.",
            ConsoleGate.NoAnswer => "The cloud does not answer. After several wrong codes it pauses for up to a minute.",
            _ => null,
        };

    static int Show(World world, Arguments wishes)
    {
        if (!Program.StartVideo())
            return 1;
        var (width, height) = wishes.Size ?? Window.UsualSize;
        if (Window.Open($"Ferrowick: {world.Texts["console_title"]}", width, height) is not { } window)
            return 1;
        using (new EndSignals())
        using (window)
        using (var speaker = new Speaker(world.Mixer))
            new Loop(world, window, speaker, wishes).Run();
        if (wishes.Picture != null)
            Program.Write(world, wishes.Picture);
        SDL_Quit();
        return world.Errors.Count == 0 ? 0 : 1;
    }
}
