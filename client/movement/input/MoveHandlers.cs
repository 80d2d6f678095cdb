namespace Karvell.Common;

/// <summary>Who hears that the player begins to steer, where to in each frame, and that he lets go.</summary>
public sealed class MoveHandlers
{
    public CustomManager.MoveStartHandler? OnMoveStartHandler;
    public CustomManager.MoveHandler? OnMoveHandler;
    public CustomManager.MoveEndHandler? OnMoveEndHandler;
}
