namespace Ferrowick;

/// <summary>What the dwarf and his heroes wear and ride.</summary>
public sealed partial class SaveFile
{
    void TakeLooks()
    {
        mountEvolves = Hub.mountEvolves;
    }

    void GiveLooks()
    {
        Hub.mountEvolves = mountEvolves;
    }
}
