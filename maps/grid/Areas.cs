namespace Maps;

/// <summary>Numbers the free areas of a map: two places with the same number have a way between them.</summary>
public sealed class Areas
{
    public const int Blocked = 0;

    readonly SimpleWorld world;
    readonly int[] numbers;

    public Areas(byte[,] cells)
    {
        (world, numbers) = (new(cells), new int[cells.Length]);
        for (int index = 0; index < numbers.Length; index++)
            if (numbers[index] == Blocked && !world.IsBlocked(index)) Sizes.Add(Fill(index, Sizes.Count));
    }

    /// <summary>How many cells the area of each number has.</summary>
    public List<int> Sizes { get; } = [0];

    public int At(Vector3 position) => world.IsBlocked(position) ? Blocked : numbers[world.GetIndexByPos(position)];

    /// <summary>Of the places that have a way from the start, the nearest to the wanted one; that itself if none is so near.</summary>
    public Vector3 NearestWithAWay(Vector3 start, Vector3 wanted, int cellsAround)
    {
        int home = At(start);
        if (home == Blocked || At(wanted) == home) return wanted;
        var steps = Enumerable.Range(-cellsAround, 2 * cellsAround + 1);
        return steps.SelectMany(_ => steps, (x, z) => wanted + new Vector3(x, 0, z)).Where(place => At(place) == home)
            .DefaultIfEmpty(wanted).MinBy(place => Vector3.DistanceSquared(place, wanted));
    }

    int Fill(int start, int number)
    {
        List<int> found = [start];
        numbers[start] = number;
        for (int i = 0; i < found.Count; i++)
            for (int straight = 0; straight < SimpleWorld.StepX.Length; straight += 2)
            {
                int next = world.GetNeighbor(found[i], (SimpleWorld.eNeighborDirection)straight);
                if (world.IsBlocked(next) || numbers[next] != Blocked) continue;
                numbers[next] = number;
                found.Add(next);
            }
        return found.Count;
    }
}
