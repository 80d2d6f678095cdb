/*
 * Packs a mood into four arrays, grouped by type with the ground paints apart, and rebuilds it
 * from them by index; no names are stored, so a value must hold the same place in both methods.
 */
using System.Numerics;

namespace Engine;

/// <summary>Moods as assets hold them.</summary>
public static class MoodFile
{
    public static void Write(BinaryWriter writer, Mood mood)
    {
        writer.WriteArray<float>([mood.SunYaw, mood.SunHeight, mood.Exposure, mood.Lamps, mood.CloudShade]);
        writer.WriteArray<Vector3>(
        [
            mood.Sun, mood.Sky, mood.Earth, mood.FogFar, mood.FogSun, mood.Zenith, mood.Horizon, mood.Ridge, mood.Leaves
        ]);
        writer.WriteArray<Vector4>([mood.Fog, mood.Clouds, mood.Dust]);
        // Kept apart from the nine colours above, so the number of paints can vary without
        // shifting their indexes.
        writer.WriteArray<Vector3>(mood.Ground);
    }

    public static Mood Read(BinaryReader reader)
    {
        var numbers = reader.ReadArray<float>();
        var colours = reader.ReadArray<Vector3>();
        var more = reader.ReadArray<Vector4>();
        var ground = reader.ReadArray<Vector3>();
        // Needs at least 5 numbers, 9 colours and 3 four-part values; with fewer, the indexing
        // fails.
        return new()
        {
            SunYaw = numbers[0], SunHeight = numbers[1], Exposure = numbers[2], Lamps = numbers[3], CloudShade = numbers[4],
            Sun = colours[0], Sky = colours[1], Earth = colours[2], FogFar = colours[3], FogSun = colours[4],
            Zenith = colours[5], Horizon = colours[6], Ridge = colours[7], Leaves = colours[8],
            Fog = more[0], Clouds = more[1], Dust = more[2], Ground = ground,
        };
    }
}
