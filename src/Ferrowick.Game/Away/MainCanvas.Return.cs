namespace Ferrowick;

/// <summary>What the player sees when he comes back to his town.</summary>
public sealed partial class MainCanvas
{
    void BindReturn()
    {
        LoadingBG? cover = null;
        Hub.Calls.Returning += waits =>
        {
            if (waits)
                cover = LoadingBG.Show();
            else
                cover?.FadeOut();
        };
        Hub.Calls.Welcome += SimulateScreenManager.Show;
    }
}
