namespace Ferrowick;

/// <summary>The way from the options into the post office. The fox dozes while no letter waits.</summary>
public sealed partial class OptionsScreenManager
{
    readonly Figure postman = FramedScene.Person("Dozing fox", 116, 236, 250);
    readonly IconButton mailButton = new("Mail", "brown", "Icons/letter", "mail", size: 40);
    readonly Dot alert = new();

    public void UpdateMailAlert()
    {
        var waits = MailBoxBehaviour.instance!.HasLetter();
        alert.Active = waits;
        postman.Who = waits ? "Postman Fox" : "Dozing fox";
        mailButton.Face = waits ? "gold" : "brown";
    }

    Button MailCard()
    {
        const float ButtonWidth = 236;
        const float ButtonRight = 26;
        const float AlertSide = 44;
        const float AlertRight = 12;
        var width = 2 * Third + Gap;
        mailButton.Place = new(width - ButtonRight - ButtonWidth, 108, ButtonWidth, 104);
        mailButton.Clicked = OpenMailBox;
        alert.Place = new(width - AlertRight - AlertSide, 94, AlertSide, AlertSide);
        UpdateMailAlert();
        return new("MailCard")
        {
            Place = new(0, 0, width, TopRowHeight),
            Travel = 3,
            Does = OpenMailBox,
            Children = [new FramedScene("Office", "Art/post-office-tall", postman) { Place = Place.Inside(-4) }, mailButton, alert],
        };
    }

    void OpenMailBox()
    {
        if (!AcceptChange())
            return;
        Hub.Calls.Sound(Sfx.Press);
        MailBoxBehaviour.ShowMailBox();
    }
}
