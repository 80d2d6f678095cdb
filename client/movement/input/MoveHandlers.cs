namespace Karvell.Common;

/// <summary>Who hears that the player begins to steer, where to in each frame, and that he lets go.</summary>
public sealed class MoveHandlers
{
    public CustomManager.MoveStartHandler? Start;
    public CustomManager.MoveHandler? Move;
    public CustomManager.MoveEndHandler? End;
}
