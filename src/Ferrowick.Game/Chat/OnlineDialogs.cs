/*
 * Two fixed error messages, each with its own title and icon, go through one helper to the message
 * screen.
 */
namespace Ferrowick;

/// <summary>Tells the player why the chat or a board stays shut.</summary>
static class OnlineDialogs
{
    public static void ShowNoConnection() =>
        Show("no_internet_boss", "no_internet_boss_desc", "no_internet_boss_desc_down", "Images/UI/BossMundial/seminternet_icone");

    /// <summary>
    /// Only title and icon are fixed here; the caller chooses both texts beneath.
    /// </summary>
    public static void ShowOutdated(string text, string note) =>
        Show("outdated_version_boss", text, note, "Images/UI/BossMundial/incompativelversao_icone");

    static void Show(string title, string text, string note, string icon) =>
        MsgScreenManager.Show(title, text, note, "close", "", null, icon, isError: true);
}
