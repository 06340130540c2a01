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

/// <summary>What carries a part and moves it along. Wings, arms and legs come in pairs.</summary>
public enum Bone
{
    Root,
    Body,
    Head,
    Wing,
    Arm,
    Leg,
}

/// <summary>One layer of parts and the joint that turns it. Its side is -1 for the left, otherwise 1.</summary>
public sealed record RigLayer(string Name, string Joint, Bone Bone, int Side)
{
    /// <summary>Reads a layer of rig.json: "hand armL" is the hand of the left arm.</summary>
    public static RigLayer Read(string line)
    {
        var (name, joint) = line.Split(' ') is [var first, var second] ? (first, second) : throw new FormatException(line);
        return new(name, joint, Enum.Parse<Bone>(joint.TrimEnd('L', 'R'), ignoreCase: true), joint.EndsWith('L') ? -1 : 1);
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
