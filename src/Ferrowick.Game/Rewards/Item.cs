namespace Ferrowick;

/// <summary>A reward's name and its pictures. Where there is no small or big picture, the usual one is used.</summary>
public sealed record Item(string name, string imgPath, string smallPath = "", string bigPath = "")
{
    public string smallPath
    {
        get => field.Length > 0 ? field : imgPath;
    } = smallPath;
    public string bigPath
    {
        get => field.Length > 0 ? field : imgPath;
    } = bigPath;

    /// <summary>Gives it to the player: see <see cref="MainBehaviour.Recieve"/>.</summary>
    public void RecieveItem(int quantity) => Hub.Recieve(name, quantity);
}
