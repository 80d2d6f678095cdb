/// <summary>How many bound and unbound pieces go into a combine and come out of it. A result is bound if any of its pieces was.</summary>
public readonly record struct CombineShares(
    int BoundPieces, int FreePieces, int BoundResults, int FreeResults, bool BoundShort, bool FreeShort)
{
    /// <summary>The chosen material is used up first; its twin, of the other binding, makes up for the rest.</summary>
    /// <param name="per">Pieces for one result.</param>
    public static CombineShares Of(bool chosenIsBound, int own, int twin, int per, int results)
    {
        int need = per * results;
        int chosen = twin == 0 ? need : Math.Min(own, need);
        var (bound, free) = chosenIsBound ? (chosen, need - chosen) : (need - chosen, chosen);
        if (own + twin < need)
        {
            bool boundShort = chosenIsBound == (twin == 0);
            return new(bound, free, 0, 0, boundShort, !boundShort);
        }
        int freeResults = per > 0 ? free / per : 0;
        return new(bound, free, results - freeResults, freeResults, false, false);
    }
}
