/*
 * Finds the nearest triangle of a mesh along a ray without having to test each one. The
 * constructor copies the triangles, and Split sorts their numbers into ever smaller halves with a
 * box around each. Meet walks down from the first box, skips those that Crosses rules out and asks
 * Distance about the triangles in the leaves. The copies are made once, so later changes to the
 * mesh don't reach the tree.
 */
using System.Numerics;

namespace Engine;

/// <summary>Triangles in boxes in boxes: a ray looks only at those that it comes near.</summary>
public sealed class TriangleTree
{
    const int LeafSize = 4;

    /// <summary>A leaf has triangles from First on; an inner box has its halves right behind it and at First.</summary>
    struct Box
    {
        public Vector3 Low, High;
        /// <summary>
        /// Count 0 marks an inner box; First is then a place in boxes, else one in triangles.
        /// </summary>
        public int First, Count;
    }

    readonly List<Box> boxes = [];
    readonly (Vector3 Corner, Vector3 Side, Vector3 Other)[] triangles;

    public TriangleTree(Mesh mesh)
    {
        triangles = new (Vector3, Vector3, Vector3)[mesh.Triangles];
        var middles = new Vector3[mesh.Triangles];
        int[] order = [.. Enumerable.Range(0, mesh.Triangles)];
        // The sum of the corners is three times the middle, which sorts the same.
        for (int i = 0; i < order.Length; i++) middles[i] = Corner(mesh, i, 0) + Corner(mesh, i, 1) + Corner(mesh, i, 2);
        if (order.Length > 0) Split(mesh, middles, order, 0, order.Length);
        // Only after Split is the order final; copying by it puts a leaf's triangles side by side.
        for (int i = 0; i < order.Length; i++)
        {
            var (a, b, c) = (Corner(mesh, order[i], 0), Corner(mesh, order[i], 1), Corner(mesh, order[i], 2));
            triangles[i] = (a, b - a, c - a);
        }
    }

    static Vector3 Corner(Mesh mesh, int triangle, int corner) => mesh.Vertices[mesh.Indices[triangle * 3 + corner]].Position;

    void Split(Mesh mesh, Vector3[] middles, int[] order, int first, int count)
    {
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        for (int i = first; i < first + count; i++)
            for (int corner = 0; corner < 3; corner++)
            {
                var point = Corner(mesh, order[i], corner);
                (low, high) = (Vector3.Min(low, point), Vector3.Max(high, point));
            }
        int place = boxes.Count;
        boxes.Add(new() { Low = low, High = high, First = first, Count = count });
        if (count <= LeafSize) return;

        var size = high - low;
        int axis = size.X > size.Y && size.X > size.Z ? 0 : size.Y > size.Z ? 1 : 2;
        order.AsSpan(first, count).Sort((a, b) => middles[a][axis].CompareTo(middles[b][axis]));
        // Halving by number keeps the tree shallow even where middles coincide. Ten triangles give
        // 5 and 5, and each 5 gives leaves of 2 and 3.
        int half = count / 2;
        Split(mesh, middles, order, first, half);
        // The first half has added its boxes by now, so boxes.Count is where the second will
        // begin. With ten triangles the first half fills places 1 to 3, and the root's First
        // becomes 4.
        boxes[place] = new() { Low = low, High = high, First = boxes.Count, Count = 0 };
        Split(mesh, middles, order, first + half, count - half);
    }

    /// <summary>The distance to the nearest triangle that a ray meets, from either side.</summary>
    public float? Meet(in Ray ray, float length)
    {
        if (boxes.Count == 0) return null;
        var inverse = Vector3.One / ray.Direction;
        // Shrinks with each hit, so boxes that begin farther off drop out.
        float nearest = length;
        bool met = false;
        // Each level takes one box and puts back two, so one more waits per level. Halving an int
        // count ends after about 30 levels, within the 64.
        Span<int> waiting = stackalloc int[64];
        int count = 1;
        waiting[0] = 0;
        while (count > 0)
        {
            int place = waiting[--count];
            var box = boxes[place];
            if (!Crosses(box, ray.Start, inverse, nearest)) continue;
            if (box.Count == 0)
            {
                waiting[count++] = box.First;
                waiting[count++] = place + 1;
            }
            for (int i = box.First; i < box.First + box.Count; i++)
                if (Distance(triangles[i], ray) is { } distance && distance <= nearest) (nearest, met) = (distance, true);
        }
        return met ? nearest : null;
    }

    static bool Crosses(in Box box, Vector3 start, Vector3 inverse, float length)
    {
        var (a, b) = ((box.Low - start) * inverse, (box.High - start) * inverse);
        var (enter, leave) = (Vector3.Min(a, b), Vector3.Max(a, b));
        float from = Math.Max(Math.Max(enter.X, enter.Y), Math.Max(enter.Z, 0)),
            to = Math.Min(Math.Min(leave.X, leave.Y), Math.Min(leave.Z, length));
        return !(from > to);        // also true where a ray runs within a side of the box and the numbers fail
    }

    static float? Distance(in (Vector3 Corner, Vector3 Side, Vector3 Other) triangle, in Ray ray)
    {
        var across = Vector3.Cross(ray.Direction, triangle.Other);
        float turn = Vector3.Dot(triangle.Side, across);
        if (MathF.Abs(turn) < 1e-9f) return null;
        var from = ray.Start - triangle.Corner;
        // u and v are the shares of Side and Other at the meeting point; inside the triangle
        // neither is negative and their sum is at most 1.
        float u = Vector3.Dot(from, across) / turn;
        if (u is < 0 or > 1) return null;
        var over = Vector3.Cross(from, triangle.Side);
        float v = Vector3.Dot(ray.Direction, over) / turn;
        if (v < 0 || u + v > 1) return null;
        float distance = Vector3.Dot(triangle.Other, over) / turn;
        return distance >= 0 ? distance : null;
    }
}
