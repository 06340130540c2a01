namespace Ferrowick;

/// <summary>Who of the cast stands on the field for the name of a picture.</summary>
public static class BattleLooks
{
    const string Folder = "Images/BattleCharacters/";

    public static string Who(string picture)
    {
        var name = picture.StartsWith(Folder, StringComparison.Ordinal) ? picture[Folder.Length..] : picture;
        return Cast.Recipes.Knows(name) ? name : "player";
    }
}
