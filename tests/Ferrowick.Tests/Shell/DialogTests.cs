namespace Ferrowick.Tests.Shell;

public class DialogTests
{
    [Fact]
    public void Look()
    {
        if (Environment.GetEnvironmentVariable("LOOK") is not { } folder) return;
        foreach (var wide in new[] { true, false })
        foreach (var language in new[] { SystemLanguage.English, SystemLanguage.Portuguese })
        {
            void Shot(string name, Action show)
            {
                using var game = new GameFixture(wide);
                Hub.language = language;
                Hub.LagrimaWinOnRebirth = 1306;
                show();
                game.Play(0.5f);
                game.Picture($"{folder}/{name}-{(wide ? "wide" : "tall")}-{language}.png");
            }
            Shot("rebirth", () => MsgScreenManager.Show("rebirth", "rebirth_msg", "rebirth_msg_desc", "no", "rebirth", null, "", rebirthInfo: true, tapToContinue: true));
            Shot("boss", () => MsgScreenManager.Show("expedition_boss", "", "", "", "", tapToContinue: true, isExpeditionBoss: true, closeExternally: true));
            Shot("ask", () => MsgScreenManager.Show("rebirth", "rebirth_msg", "", "no", "yes"));
        }
    }
}
