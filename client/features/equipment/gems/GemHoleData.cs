/// <summary>A hole, and the gem in it.</summary>
public sealed class GemHoleData(HolePrototype hole)
{
    public HolePrototype Hole => hole;

    /// <summary>None in an empty hole.</summary>
    public ItemPrototype? Gem { get; private set; }

    public bool IsOpenAt(int playerLevel) => playerLevel >= hole.LimitValue;

    public void LoadGem(ItemPrototype gem) => Gem = gem;

    public void UnloadGem() => Gem = null;
}
