/*
 * Paints a map part by part onto a flat canvas, where nothing tests depth, so the order of drawing
 * decides what is seen. Draw lays down far land, tiles, water, the shadows of what stands, and
 * last the standing faces from low to high. Colours are worked out for each vertex from the values
 * that Ground packed into it. Shadows are found from the ground's heights, so they start where a
 * thing meets the land.
 */
using System.Numerics;
using Engine;
using SkiaSharp;

namespace Builder;

/// <summary>"picture NAME [X Z SPAN]" draws a square of a map from above, north up, in even daylight; by default all of its land.</summary>
public sealed class MapPicture(Line line, MapRecipe recipe, MapFile map, Ground ground, IEnumerable<Building> buildings)
{
    const int Size = 1024;
    const float ShadowLength = .45f;

    /// <summary>
    /// Points towards the sun, which stands in the north-west: x is east and z is north in the
    /// picture.
    /// </summary>
    static readonly Vector3 sun = Vector3.Normalize(new(-.5f, .8f, .4f));
    static readonly Vector3 shallow = new(.44f, .71f, .66f), deep = new(.17f, .44f, .53f);
    static readonly SKColor shade = new(0x1E, 0x32, 0x48, 0x55);

    /// <summary>
    /// The longer side by default, so that all the land fits the square.
    /// </summary>
    readonly float span = line.Count > 2 ? line.Number(4, "The span") : Math.Max(recipe.To.X - recipe.From.X, recipe.To.Y - recipe.From.Y);
    readonly Vector2 middle = line.Count > 2 ? MapRecipe.Flat(line, 2) : (recipe.From + recipe.To) / 2;

    readonly record struct Face(Vector3 A, Vector3 B, Vector3 C, SKColor Colour);

    public void AddTo(PackageWriter package, Source source) => Art.AddPixels(line.Word(1, "Its name"), source, Size, Size, Draw, package);

    void Draw(SKCanvas canvas)
    {
        // The negative scale turns z upwards. Together the two calls put the middle at pixel 512,
        // 512 and the northern edge at 0.
        canvas.Scale(Size / span, -Size / span);
        canvas.Translate(span / 2 - middle.X, -span / 2 - middle.Y);
        // the horizon first
        var land = map.Parts.Where(part => part.Surface == Surface.Ground).OrderBy(part => part.Mesh.Far is not null);
        foreach (var part in land) Draw(canvas, part, GroundColour);
        foreach (var part in map.Parts.Where(part => part.Surface == Surface.Water)) Draw(canvas, part, WaterColour);
        // Kept as a list because the faces are gone through several times below.
        var faces = Standing().OrderBy(face => face.A.Y + face.B.Y + face.C.Y).ToList();
        using var shadows = new SKPaint { Color = shade };
        // Shadows are drawn solid into a layer, and the layer as a whole is laid down at a third
        // of full strength. Drawn straight onto the land, two that overlap would darken it twice.
        canvas.SaveLayer(shadows);
        Draw(canvas, [.. faces.SelectMany(Corners).Select(ShadowOf)], [.. Enumerable.Repeat(shade.WithAlpha(255), faces.Count * 3)]);
        canvas.Restore();
        Draw(canvas, [.. faces.SelectMany(Corners).Select(Flat)], [.. faces.SelectMany(face => Enumerable.Repeat(face.Colour, 3))]);

        static Vector3[] Corners(Face face) => [face.A, face.B, face.C];
    }

    static SKPoint Flat(Vector3 point) => new(point.X, point.Z);

    /// <summary>
    /// Slides a point away from the sun by its height above the ground: 4 metres up moves it 1.1
    /// east and .9 south, while a point on the ground stays.
    /// </summary>
    SKPoint ShadowOf(Vector3 point) => Flat(point - sun * ((point.Y - ground.At(point.X, point.Z)) * ShadowLength / sun.Y));

    static void Draw(SKCanvas canvas, MapPart part, Func<MeshVertex, SKColor> colour) => Draw(canvas,
        Array.ConvertAll(part.Mesh.Vertices, vertex => Flat(vertex.Position + part.Place)),
            [.. part.Mesh.Vertices.Select(colour)], part.Mesh.Indices);

    static void Draw(SKCanvas canvas, SKPoint[] points, SKColor[] colours, ushort[]? indices = null)
    {
        // White changes nothing under Modulate, so the vertex colours come through as they are.
        using var paint = new SKPaint { Color = SKColors.White };
        using var vertices = SKVertices.CreateCopy(SKVertexMode.Triangles, points, null, colours, indices);
        canvas.DrawVertices(vertices, SKBlendMode.Modulate, paint);
    }

    SKColor GroundColour(MeshVertex vertex)
    {
        ReadOnlySpan<float> weights = [vertex.A, vertex.B, vertex.C, vertex.D];
        var (light, sum) = (Vector3.Zero, 0f);
        for (int kind = 0; kind < weights.Length; kind++)
        {
            // Squaring lets the strongest kind win: weights of 200 and 100 mix as 4 to 1. The sum
            // must not be 0, and Ground.Paint sees to that by giving A what the others leave.
            float weight = weights[kind] * weights[kind];
            light += Vector3.Lerp(map.Mood.Ground[kind * 2], map.Mood.Ground[kind * 2 + 1], .25f + vertex.Red / 400f) * weight;
            sum += weight;
        }
        return Lit(Vector3.SquareRoot(light / sum), vertex.Normal);
    }

    static SKColor WaterColour(MeshVertex vertex)
    {
        // Undoes the packing of Ground.Water: 173 is half a metre deep. The alpha changes within
        // .08 on either side of the waterline, which softens the shore.
        float depth = (vertex.Red - 128) / 90f;
        return Lit(Vector3.Lerp(shallow, deep, Dice.Step(0, 1.2f, depth)), Vector3.UnitY)
            .WithAlpha((byte)(Dice.Step(-.08f, .08f, depth) * 255));
    }

    static SKColor Lit(Vector3 paint, Vector3 normal)
    {
        // Full sun gives 1.02 and a face turned away -.02, so the clamp is needed before the cast
        // to bytes. Level ground gets about .91.
        paint = Vector3.Clamp(paint * (.5f + .52f * Vector3.Dot(normal, sun)), Vector3.Zero, Vector3.One) * 255;
        return new((byte)paint.X, (byte)paint.Y, (byte)paint.Z);
    }

    IEnumerable<Face> Standing()
    {
        // A plant's simpler Shade mesh is taken where it has one; decoration is left out.
        var plants = map.Plants.Where(kind => !kind.Decoration).SelectMany(kind => kind.Places.Select(place =>
            (Mesh: kind.Mesh.Shade ?? kind.Mesh, Place: Matrix4x4.CreateScale(place.Size) * Matrix4x4.CreateTranslation(place.Position))));
        foreach (var (mesh, place) in buildings.Select(building => (building.Mesh, building.Place)).Concat(plants))
            for (int i = 0; i < mesh.Indices.Length; i += 3)
            {
                var (a, b, c) = (mesh.Vertices[mesh.Indices[i]], mesh.Vertices[mesh.Indices[i + 1]], mesh.Vertices[mesh.Indices[i + 2]]);
                // Faces that look down are hidden from above. The mesh's own normals will do, as
                // buildings turn only about the upright axis and plants not at all.
                if (a.NormalY + b.NormalY + c.NormalY < 0) continue;
                var colour = Lit(new Vector3(a.Red, a.Green, a.Blue) / 255, Vector3.Normalize(Vector3.TransformNormal(a.Normal, place)));
                yield return new(Vector3.Transform(a.Position, place), Vector3.Transform(b.Position, place),
                    Vector3.Transform(c.Position, place), colour);
            }
    }
}
