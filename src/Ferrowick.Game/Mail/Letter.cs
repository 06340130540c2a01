using Ferrowick.Cloud;

namespace Ferrowick;

/// <summary>A letter from the operators, to all players or to one.</summary>
/// <param name="uid">its identity among the read and the claimed; the translations of one letter share it</param>
/// <param name="rewards">such as "gold;500"</param>
public sealed record Letter(string uid, string sender, string sender_img, string title, string desc, string date, string[] rewards)
{
    const string Operators = "developer";
    const string PersonalDate = "date_time_now";

    static readonly string[] requiredTexts = ["uid", "sender", "sender_img", "title", "desc", "date"];

    /// <summary>The texts of a personal letter are keys, and it leaves the cloud when it is claimed.</summary>
    public bool IsPersonal => date == PersonalDate;

    /// <summary>Answers null when one of the six texts is missing.</summary>
    public static Letter? ReadGlobal(Node record)
    {
        if (!requiredTexts.All(name => record[name].Exists))
            return null;
        return new(
            uid: $"{record["uid"]}",
            sender: $"{record["sender"]}",
            sender_img: $"{record["sender_img"]}",
            title: $"{record["title"]}",
            desc: $"{record["desc"]}",
            date: $"{record["date"]}",
            RewardsOf(record["rewards"].Children)
        );
    }

    public static Letter ReadPersonal(Node record) =>
        new(
            uid: record.Key,
            sender: Operators,
            sender_img: Operators,
            title: record["title"].Exists ? $"{record["title"]}" : "developer_generic_title",
            desc: record["desc"].Exists ? $"{record["desc"]}" : "developer_generic_desc",
            date: PersonalDate,
            RewardsOf(record.Children.Where(child => child.Key.Contains("reward")))
        );

    static string[] RewardsOf(IEnumerable<Node> nodes) => [.. nodes.Select(node => $"{node}").Where(reward => reward.Length > 0)];
}
