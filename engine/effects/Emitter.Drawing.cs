/*
 * Draws a layer without keeping any picture: every frame, place, size and colour follow from the
 * clock, the picture's index and a hash of the seed. Draw sends an edge or an arc to a ribbon of
 * its own, and every other shape through DrawOne, which finds the picture's age and place, then
 * hands over to Show. Playing, stopping and enabling set the start and stop times that are read
 * here, and the late step fills the path that edges and staying pictures look up.
 */
using System.Numerics;

namespace Engine;

/// <summary>Where every picture of a layer is now, worked out from its age.</summary>
public sealed partial class Emitter
{
    /// <summary>
    /// Bounds the stack memory of an edge; on a longer path the oldest places are left out.
    /// </summary>
    const int MostEdges = 64;

    public override void Draw(EffectBuffer buffer)
    {
        // Until something starts the emitter, its start time is the largest double, so the time
        // test also keeps it silent.
        if (Layer is not { } layer || !Emits || Clock.Time < started) return;
        if (layer.Shape == EffectShape.Edge) DrawEdge(buffer, layer);
        else if (layer.Shape == EffectShape.Arc) DrawArc(buffer, layer, (float)(Clock.Time - started));
        else
            for (int i = 0; i < layer.Count; i++) DrawOne(buffer, layer, i);
    }

    void DrawOne(EffectBuffer buffer, EffectLayer layer, int i)
    {
        double born = started + Delay + layer[EffectValue.Every] * i;
        bool many = layer.Count > 1;
        // One of many lives .7 to 1.2 times Life, which is why Duration and the remembered path
        // reckon with 1.2.
        float life = Life * (many ? .7f + .5f * Dice(i, 9) : 1), age = (float)(Clock.Time - born);
        if (layer.Loops)
        {
            // A round is never shorter than a life, so a picture ends before its index is born
            // again.
            float round = Math.Max(layer[EffectValue.Every] * layer.Count, life);
            // Floor also serves negative ages: at age -.2 and a round of 1 it gives -1, so the age
            // becomes .8. Masking with 63 keeps the shifted index from going negative, and
            // shifting by whole counts leaves the angles of a ring as they were.
            int rounds = (int)MathF.Floor(age / round);      // before the first round it looks as if it had always been there
            // No round is like another.
            (age, born, i) = (age - rounds * round, born + rounds * round, i + (rounds & 63) * layer.Count);
        }
        if (age < 0) return;
        float part = age / life;
        // Pictures born before the stop live out their time; later births are dropped.
        if (part >= 1 || born > stopped) return;

        ref readonly var place = ref Node.World;
        var stayed = layer.Stays ? PlaceAt(born) : place;
        float scale = new Vector3(place.M21, place.M22, place.M23).Length();
        var direction = Direction(layer, i, stayed);
        float drag = Math.Max(layer[EffectValue.Drag], .01f);
        // The way flown at a speed that decays exponentially: at speed 3 and drag 1.5 it nears 2
        // metres, times .6 to 1.2 by dice.
        float flown = layer[EffectValue.Speed] * (.6f + .6f * Dice(i, 4)) * (1 - MathF.Exp(-drag * age)) / drag;
        float up = layer[EffectValue.Climb] * age - layer[EffectValue.Fall] * age * age / 2;
        var start = Vector3.Transform(new(0, layer[EffectValue.Height], 0), stayed);       // along a weapon, however it is held
        var at = start + (direction * (flown + layer[EffectValue.Radius]) + new Vector3(0, up, 0)) * scale;
        // Dividing by the largest size makes the curve peak at 1, so StartSize alone sets how
        // large it gets.
        float size = At(layer.Size, part) / layer.Largest * StartSize * (many ? .7f + .6f * Dice(i, 5) : 1) * scale;
        float turn = layer[EffectValue.Turn] * age + (many ? Dice(i, 6) * 6 : 0);
        Show(buffer, layer, at, direction, size, turn, At(layer.Length, part) * scale, Colour(layer, part));
    }

    static void Show(EffectBuffer buffer, EffectLayer layer, Vector3 at, Vector3 direction, float size,
        float turn, float length, Vector4 colour)
    {
        if (layer.Shape == EffectShape.Floor) buffer.Floor(at, size, turn, layer.Look, colour, size > 1.5f ? 10 : 6);
        else if (layer.Look is EffectLook.Streak or EffectLook.Shard)
            buffer.Along(at - direction * (length / 2), at + direction * (length / 2), size, layer.Look, colour);
        // A pillar of light.
        else if (layer.Look == EffectLook.Trail) buffer.Along(at, at + Vector3.UnitY * length, size, EffectLook.Streak, colour);
        else buffer.Sprite(at, size, turn, layer.Look, colour, layer[EffectValue.Stretch]);
    }

    /// <summary>
    /// Only Ahead heeds how the node is turned. A ring's direction is not normalised, so Rise also
    /// lengthens its way.
    /// </summary>
    Vector3 Direction(EffectLayer layer, int i, in Matrix4x4 place)
    {
        float spread = layer[EffectValue.Spread];
        if (layer.Shape == EffectShape.Ahead)
        {
            var forward = Vector3.Normalize(new(place.M31, place.M32, place.M33));
            return Vector3.Normalize(forward + new Vector3(Dice(i, 1) - .5f, Dice(i, 2) - .5f, Dice(i, 3) - .5f) * spread);
        }
        if (layer.Shape == EffectShape.Ring)
        {
            var (z, x) = MathF.SinCos(i * MathF.Tau / layer.Count);
            return new(x, layer[EffectValue.Rise], z);
        }
        var (sin, cos) = MathF.SinCos(Dice(i, 1) * MathF.Tau);
        return Vector3.Normalize(new Vector3(cos, layer[EffectValue.Rise] + Dice(i, 2) * spread, sin));
    }

    /// <summary>A crescent: its head runs from one angle to the other, its tail follows.</summary>
    void DrawArc(EffectBuffer buffer, EffectLayer layer, float age)
    {
        const int steps = 20;
        const float degree = MathF.PI / 180;
        float part = (age - Delay) / Life;
        if (part is < 0 or >= 1) return;
        // The head arrives at part .45, while the tail sets off at a third and catches up at the
        // end: at part .5 they are at 1 and .25.
        float head = Math.Min(1, part * 2.2f), tail = Math.Max(0, part * 1.5f - .5f), tilt = layer[EffectValue.Tilt] * degree;
        ref readonly var place = ref Node.World;
        var forward = new Vector3(place.M31, place.M32, place.M33);
        var right = new Vector3(place.M11, place.M12, place.M13) * MathF.Cos(tilt)
            + new Vector3(place.M21, place.M22, place.M23) * MathF.Sin(tilt);
        var centre = Vector3.Transform(new(0, layer[EffectValue.Height], 0), place);
        Span<(Vector3, Vector3)> edge = stackalloc (Vector3, Vector3)[steps + 1];
        for (int i = 0; i <= steps; i++)
        {
            float along = head + (tail - head) * i / steps;
            var (sin, cos) = MathF.SinCos((layer[EffectValue.From] + (layer[EffectValue.To] - layer[EffectValue.From]) * along) * degree);
            var outwards = (forward * cos + right * sin) * layer[EffectValue.Radius];
            // Width is a part of the radius, fullest near the middle and about a quarter of that
            // at both tips.
            float width = layer[EffectValue.Width] * MathF.Sin(MathF.PI * (.08f + .828f * (1 - i / (float)steps)));
            edge[i] = (centre + outwards * (1 - width), centre + outwards);
        }
        buffer.Ribbon(edge, Colour(layer, part));
    }

    void DrawEdge(EffectBuffer buffer, EffectLayer layer)
    {
        if (path.Count < 2) return;
        Span<(Vector3, Vector3)> edge = stackalloc (Vector3, Vector3)[MostEdges];
        int skip = Math.Max(0, path.Count - MostEdges), count = path.Count - skip;
        var (inner, outer) =
            (new Vector3(0, layer[EffectValue.Height], 0), new Vector3(0, layer[EffectValue.Height] + layer[EffectValue.Width], 0));
        // The path runs oldest first but a ribbon wants the newest first, so it is filled from the
        // back: of 70 places 6 are skipped, and the seventh lands in slot 63.
        int next = count;
        foreach (var (_, place) in path)
            if (skip-- <= 0) edge[--next] = (Vector3.Transform(inner, place), Vector3.Transform(outer, place));
        buffer.Ribbon(edge[..count], Colour(layer, 0));
    }

    /// <summary>
    /// The first remembered place that is not earlier than the birth; a birth later than all of
    /// them takes the node's present place.
    /// </summary>
    Matrix4x4 PlaceAt(double time)
    {
        foreach (var (passed, place) in path)
            if (passed >= time) return place;
        return Node.World;
    }

    static Vector4 Colour(EffectLayer layer, float part)
    {
        var colours = layer.Colours;
        float at = part * (colours.Length - 1);
        int from = Math.Min((int)at, Math.Max(0, colours.Length - 2)), to = Math.Min(from + 1, colours.Length - 1);
        float alpha = At(layer.Alpha, part);
        // Multiplied by alpha, as the buffer expects; with Cover 0 the picture only adds light.
        return new(Vector3.Lerp(colours[from], colours[to], at - from) * alpha, alpha * layer[EffectValue.Cover]);
    }

    /// <summary>A value that runs evenly from one number to the next over a life.</summary>
    static float At(float[] values, float part)
    {
        if (values.Length == 1) return values[0];
        float at = part * (values.Length - 1);
        // Stopping at the last pair lets part 1 reach the final value without reading past the
        // end.
        int from = Math.Min((int)at, values.Length - 2);
        return values[from] + (values[from + 1] - values[from]) * (at - from);
    }

    /// <summary>0 to 1, always the same for a picture of this effect.</summary>
    float Dice(int picture, int use)
    {
        // Relies on integer overflow wrapping round. Each use has its own number, so that size,
        // speed and direction vary independently.
        uint hash = (uint)(picture * 374761393 + seed * 668265263 + use * 1274126177);
        hash = (hash ^ hash >> 13) * 1274126177;
        return ((hash ^ hash >> 16) & 0xffffff) / 16777216f;
    }
}
