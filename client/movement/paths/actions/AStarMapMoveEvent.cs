/// <summary>A walk to a point that was chosen on a map.</summary>
public sealed class AStarMapMoveEvent : AStarShowUIEvent;
