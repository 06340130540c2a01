using System.Text.Json;
using System.Text.Json.Serialization;

namespace Ferrowick;

/// <summary>How a build stretches torso and legs and scales the head.</summary>
public sealed record Build(float Width, float Height, float Leg, float Head);

/// <summary>
/// One animation: key frames that turn joints (degrees) and move the figure (units). The face, if any, replaces the worn one.
/// </summary>
public sealed record Pose(int Ms, bool Once, string? Face, Dictionary<string, float>[] Keys)
{
    /// <summary>The joint values at a time from 0 to 1.</summary>
    public Dictionary<string, float> At(float time)
    {
        float at = Once ? Math.Clamp(time, 0, .9999f) * (Keys.Length - 1) : (time - MathF.Floor(time)) * Keys.Length;
        var (from, to) = (Keys[(int)at], Keys[((int)at + 1) % Keys.Length]);
        float k = at - (int)at;
        k = k * k * (3 - 2 * k);
        return from.Keys.Union(to.Keys).ToDictionary(n => n, n => from.GetValueOrDefault(n) * (1 - k) + to.GetValueOrDefault(n) * k);
    }
}

/// <summary>The skeleton that all figures share: rig.json.</summary>
public sealed record Rig(
    Dictionary<string, string> Colours,
    Dictionary<string, float[]> Joints,
    Dictionary<string, Build> Builds,
    string[] Layers,
    Dictionary<string, Pose> Poses
)
{
    public static Rig Load(string file) => JsonSerializer.Deserialize(File.ReadAllBytes(file), RigJson.Default.Rig)!;
}

[JsonSourceGenerationOptions(JsonSerializerDefaults.Web)]
[JsonSerializable(typeof(Rig))]
[JsonSerializable(typeof(Dictionary<string, float>[]), TypeInfoPropertyName = "Keys")]
sealed partial class RigJson : JsonSerializerContext;
