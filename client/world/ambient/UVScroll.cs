namespace UVAnimation;

/// <summary>Lets the pictures of its node's boards flow: falling water, drifting sand.</summary>
public sealed class UVScroll : Component
{
    /// <summary>Pictures a second, one speed for each board.</summary>
    [Setting] public Vector2[] scrollSpeed = [];

    Board[] boards = [];

    protected override void OnStart() => boards = [.. Node.GetAll<Board>()];

    protected override void OnStep()
    {
        for (int i = 0; i < Math.Min(scrollSpeed.Length, boards.Length); i++)
        {
            var offset = boards[i].Offset + scrollSpeed[i] * Clock.Delta;
            boards[i].Offset = offset - new Vector2(MathF.Floor(offset.X), MathF.Floor(offset.Y));
        }
    }
}
