/*
 * Turns one plants line into a mesh and a list of places. Grow reads the line into a Wish, then
 * draws spots and keeps those that Free allows, until there are enough or the tries run out. Land,
 * ground and buildings are only asked here, so the buildings must have been put before anything
 * grows.
 */
using System.Numerics;
using Engine;

namespace Builder;

/// <summary>"plants PIECE COUNT ..." spreads plants and stones where they may grow.</summary>
public sealed class Scatter(MapRecipe map, Landscape land, Ground ground, Buildings buildings, Library library)
{
    /// <summary>The word for plants that one walks through.</summary>
    public const string Soft = "soft";

    /// <summary>
    /// Tries for each plant wanted: a count of 10 gives up after 300 spots, so crowded or narrow
    /// ground may get fewer plants than asked.
    /// </summary>
    const int Tries = 30;
    /// <summary>
    /// Steepest is the slope above which nothing grows; Sunk lowers plants a little into the
    /// ground.
    /// </summary>
    const float Steepest = .8f, Sunk = .03f;

    /// <summary>
    /// What a line asks for; the values here hold for words it leaves out.
    /// </summary>
    sealed class Wish
    {
        public (float From, float To) Size = (1, 1), Shore = (.2f, float.MaxValue);
        public float Road = 2.4f, Beside = float.MaxValue, Apart, Patchy, Reach = 400;
        public Vector2 Middle;
        /// <summary>
        /// Zero means the whole map, and Middle is then not used.
        /// </summary>
        public float Radius;
        public bool Small, Paved, Afloat;
    }

    /// <summary>
    /// The seed keeps lines apart, and the second number given to Dice keeps the draws of one try
    /// apart: 1 and 2 place the plant, 3 sizes it, 4 to 6 tint it, 7 turns it. A new draw needs a
    /// number of its own.
    /// </summary>
    public MapPlants Grow(Line line, int seed)
    {
        var wish = Read(line);
        int count = line.Whole(2, "How many");
        var places = new List<PlantPlace>();
        for (int i = 0; i < count * Tries && places.Count < count; i++)
        {
            var spot = Spot(wish, i, seed);
            // The search through earlier places runs last, and only if a distance was asked for,
            // as it grows with every plant.
            if (!Free(wish, spot, seed) || wish.Apart > 0 && places.Exists(p => Near(p.Position, spot, wish.Apart))) continue;
            float size = wish.Size.From + (wish.Size.To - wish.Size.From) * Dice.At(i, 3, seed);
            var tint = new Vector3(.88f + .24f * Dice.At(i, 4, seed), .92f + .16f * Dice.At(i, 5, seed), .9f + .1f * Dice.At(i, 6, seed));
            float height = wish.Afloat ? Landscape.WaterLevel : ground.At(spot.X, spot.Y) - Sunk;
            places.Add(new(new(spot.X, height, spot.Y), size, Dice.At(i, 7, seed) * MathF.Tau, tint));
        }
        return new(Mesh(line, wish.Small), [.. places], wish.Reach, wish.Small);
    }

    /// <summary>
    /// Small plants have one mesh for everything; others get a plainer one for far off and one
    /// without foliage for shade.
    /// </summary>
    Mesh Mesh(Line line, bool small)
    {
        Mesh Draw(Foliage foliage, float detail) => library.Draw(line.Word(1, "The plant"), line, [], foliage, detail).Build();
        var near = Draw(Foliage.Full, 1);
        return small ? near : new(near.Vertices, near.Indices) { Far = Draw(Foliage.Few, .7f), Shade = Draw(Foliage.None, .7f) };
    }

    static bool Near(Vector3 plant, Vector2 spot, float apart) => Vector2.DistanceSquared(new(plant.X, plant.Z), spot) < apart * apart;

    Vector2 Spot(Wish wish, int i, int seed)
    {
        float a = Dice.At(i, 1, seed), b = Dice.At(i, 2, seed);
        if (wish.Radius == 0) return map.From + (map.To - map.From) * new Vector2(a, b);
        var (sin, cos) = MathF.SinCos(a * MathF.Tau);
        // The root spreads spots evenly over the disc: a draw of .25 lands at half the radius,
        // which encloses a quarter of the area.
        return wish.Middle + new Vector2(cos, sin) * (MathF.Sqrt(b) * wish.Radius);
    }

    bool Free(Wish wish, Vector2 spot, int seed)
    {
        float shore = land.Shore(spot.X, spot.Y);
        if (shore < wish.Shore.From || shore > wish.Shore.To) return false;
        // Noise changes slowly from place to place, so plants stand in patches; a higher number
        // leaves fewer.
        if (wish.Patchy > 0 && Dice.Noise(spot.X * .14f, spot.Y * .14f, 50 + seed % 3) < wish.Patchy) return false;
        float road = land.Road(spot.X, spot.Y).Distance;
        if (road <= wish.Road || road > wish.Beside || ground.Slope(spot.X, spot.Y) > Steepest) return false;
        // Small plants may grow in yards and slightly within a building's edge; others keep off
        // both.
        return (wish.Paved || land.Paving(spot.X, spot.Y) > .3f)
            && (wish.Small || Landscape.Edge(map.Yards, spot.X, spot.Y) > wish.Road - 2)
            && buildings.Distance(spot.X, spot.Y) > (wish.Small ? -.4f : .6f);
    }

    /// <summary>
    /// Options start at word 3, after the piece and the count.
    /// </summary>
    static Wish Read(Line line)
    {
        var wish = new Wish();
        for (int i = 3; i < line.Count; i++)
            switch (line.Words[i])
            {
                case "size": wish.Size = Two(); break;
                case "shore": wish.Shore = Two(); break;
                case "road": wish.Road = One(); break;
                case "beside": wish.Beside = One(); break;
                case "apart": wish.Apart = One(); break;
                case "patchy": wish.Patchy = One(); break;
                case "reach": wish.Reach = One(); break;
                case Soft: break;
                case "small": wish.Small = true; break;
                case "paved": wish.Paved = true; break;
                case "afloat": wish.Afloat = true; break;
                // The numbers are read from left to right: x, z, radius.
                case "around": (wish.Middle, wish.Radius) = (new(One(), One()), One()); break;
                default: throw line.Wrong($"Plants know no {line.Words[i]}.");

                // Moves the loop's own counter, so the loop goes on after the numbers: with size
                // at word 3, Two reads words 4 and 5 and the next option is word 6.
                float One() => line.Number(++i, "The number");
                (float, float) Two() => (One(), One());
            }
        // Done after the loop, so small and reach may come in either order.
        if (wish.Small && wish.Reach == 400) wish.Reach = 46;
        return wish;
    }
}
