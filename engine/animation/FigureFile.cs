/*
 * Writes skeletons and clip sets as bare binary data and reads them back. Nothing in the data
 * names or marks a field, so each reader must take the same types in the same order as its writer
 * puts them, and the two change together. The turns of clips pass through PackedTurn both ways and
 * lose a little precision.
 */
using System.Numerics;

namespace Engine;

/// <summary>Skeletons and clips as assets hold them.</summary>
public static class FigureFile
{
    public static void Write(BinaryWriter writer, Skeleton skeleton)
    {
        // A name with a space in it would come back as two and shift the later ones against their
        // parents and joints.
        writer.Write(string.Join(' ', skeleton.Names));
        writer.WriteArray<int>(skeleton.Parents);
        writer.WriteArray<Vector3>(skeleton.Joints);
        writer.WriteArray<float>(skeleton.Sizes);
        writer.WriteArray<SoftBone>(skeleton.Soft);
        writer.WriteArray<AttachPoint>(skeleton.Points);
        writer.Write(skeleton.Scale);
    }

    /// <summary>
    /// Initializers run from top to bottom, so the order of these lines is the order of reading.
    /// </summary>
    public static Skeleton ReadSkeleton(BinaryReader reader) => new()
    {
        Names = reader.ReadString().Split(' '),
        Parents = reader.ReadArray<int>(),
        Joints = reader.ReadArray<Vector3>(),
        Sizes = reader.ReadArray<float>(),
        Soft = reader.ReadArray<SoftBone>(),
        Points = reader.ReadArray<AttachPoint>(),
        Scale = reader.ReadSingle(),
    };

    public static void Write(BinaryWriter writer, ClipSet set)
    {
        // Compares by reference: a clip that several states share is written once, and they share
        // it again after reading, through its index.
        var clips = set.States.Select(s => s.Value).Distinct().ToList();
        writer.Write(clips.Count);
        foreach (var clip in clips)
        {
            writer.Write(clip.Length);
            writer.Write(clip.Loops);
            writer.WriteArray<Vector3>(clip.Moves);
            writer.WriteArray<PackedTurn>(Array.ConvertAll(clip.Turns.ToArray(), PackedTurn.Pack));
            writer.Write(clip.Pace);
        }
        writer.Write(set.States.Count);
        foreach (var (state, clip) in set.States)
        {
            writer.Write(state);
            writer.Write(clips.IndexOf(clip));
        }
    }

    public static ClipSet ReadClips(BinaryReader reader)
    {
        var clips = new Clip[reader.ReadInt32()];
        for (int i = 0; i < clips.Length; i++)
        {
            var (length, loops, moves) = (reader.ReadSingle(), reader.ReadBoolean(), reader.ReadArray<Vector3>());
            var turns = Array.ConvertAll(reader.ReadArray<PackedTurn>(), PackedTurn.Unpack);
            clips[i] = new(length, loops, turns, moves) { Pace = reader.ReadSingle() };
        }
        var states = new KeyValuePair<string, Clip>[reader.ReadInt32()];
        // Order matters: the first state becomes the set's First, and a repeated state numbers its
        // ways by it.
        for (int i = 0; i < states.Length; i++) states[i] = new(reader.ReadString(), clips[reader.ReadInt32()]);
        return new(states);
    }

    /// <summary>A turn in half the room.</summary>
    readonly record struct PackedTurn(short X, short Y, short Z, short W)
    {
        /// <summary>
        /// Components must lie within -1 and 1 to fit; the cast drops the fraction, so .7071
        /// becomes 23169.
        /// </summary>
        public static PackedTurn Pack(Quaternion q) =>
            new((short)(q.X * 32767), (short)(q.Y * 32767), (short)(q.Z * 32767), (short)(q.W * 32767));
        /// <summary>
        /// Needs no division by 32767, as normalizing removes any common scale.
        /// </summary>
        public static Quaternion Unpack(PackedTurn p) => Quaternion.Normalize(new(p.X, p.Y, p.Z, p.W));
    }
}
