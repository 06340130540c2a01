namespace Ferrowick;

/// <summary>Who of the cast stands on the field for the name of a picture.</summary>
public static class BattleLooks
{
    const string Folder = "Images/BattleCharacters/";

    // Whoever has no look of his own yet borrows one
    static readonly string[] Lent = ["Slime red", "Goblin", "Slime blue", "Ghost evil", "Goblin 2", "Skeleton", "Jelly evil", "Orc", "Cave bear", "Orc chief", "Void Lord"];

    public static string Who(string picture)
    {
        var name = picture.StartsWith(Folder, StringComparison.Ordinal) ? picture[Folder.Length..] : picture;
        if (Cast.Recipes.Knows(name)) return name;
        if (name is "" or "Images/UI/empty") return "Player (she)";
        return Lent[name.Sum(letter => letter) % Lent.Length];
    }
}
