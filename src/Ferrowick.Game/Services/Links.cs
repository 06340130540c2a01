using System.Text.Json;

namespace Ferrowick;

/// <summary>The addresses that lead out of the game. Whoever distributes the game sets them in assets/links.json.</summary>
public sealed class Links
{
    /// <summary>The beginning of the links with which players invite their friends.</summary>
    public string Game { get; set; } = "";

    /// <summary>The referral code of a message that the king has asked the player to share.</summary>
    public string ShareCode { get; set; } = "";

    /// <summary>The referral codes in the links of partner games, and the names under which the console shows them.</summary>
    public IReadOnlyList<(string Code, string Game)> PartnerCampaigns { get; set; } = [];

    /// <summary>Where a newer version can be had.</summary>
    public string Store { get; set; } = "";
    public string Review { get; set; } = "";
    public string Privacy { get; set; } = "";
    public string Feedback { get; set; } = "";

    /// <summary>A "mailto:" address.</summary>
    public string Contact { get; set; } = "";
    public string Website { get; set; } = "";
    public string Brackenfall { get; set; } = "";
    public string Community { get; set; } = "";
    public string Pictures { get; set; } = "";

    /// <summary>A link to the game that tells who has sent it.</summary>
    public string WithReferrer(string code) =>
        $"{Game}{(Game.Contains('?') ? '&' : '?')}referrer={Uri.EscapeDataString($"ref_code={code}")}";

    /// <summary>Only web pages and mail addresses are opened. Given anything else, the desktop might run it as a program.</summary>
    public static bool CanOpen(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var link) && link.Scheme is "https" or "mailto";

    /// <summary>Opens the address in the player's browser or mail program. An address that is not set opens nothing.</summary>
    public static void Open(string address)
    {
        if (CanOpen(address) && !World.Current.Device.OpenLink(new Uri(address)))
            Hub.Calls.Warning("link_failed");
    }

    /// <summary>When the file cannot be read, the game starts without links.</summary>
    public static Links Read()
    {
        try
        {
            using var file = JsonDocument.Parse(File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "assets", "links.json")));
            string Setting(string name) => file.RootElement.TryGetProperty(name, out var value) ? $"{value}" : "";
            return new()
            {
                Game = Setting(nameof(Game)),
                ShareCode = Setting(nameof(ShareCode)),
                PartnerCampaigns = file.RootElement.TryGetProperty(nameof(PartnerCampaigns), out var partners)
                    ? [.. partners.EnumerateObject().Select(partner => (partner.Name, $"{partner.Value}"))]
                    : [],
                Store = Setting(nameof(Store)),
                Review = Setting(nameof(Review)),
                Privacy = Setting(nameof(Privacy)),
                Feedback = Setting(nameof(Feedback)),
                Contact = Setting(nameof(Contact)),
                Website = Setting(nameof(Website)),
                Brackenfall = Setting(nameof(Brackenfall)),
                Community = Setting(nameof(Community)),
                Pictures = Setting(nameof(Pictures)),
            };
        }
        catch (Exception error) when (Disk.IsTrouble(error) || error is JsonException or InvalidOperationException)
        {
            Console.Error.WriteLine($"links.json cannot be read: {error.Message}");
            return new();
        }
    }
}
