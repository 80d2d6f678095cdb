/// <summary>A plain walk: to a click on the ground, or the pet after its master.</summary>
public sealed class AStarMoveEvent : AStarBaseEvent
{
    /// <summary>The player has aimed at the ground himself.</summary>
    protected override float AimsAtPortalsWithin => float.PositiveInfinity;
}
