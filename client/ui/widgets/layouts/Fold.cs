using Engine.UI;

/// <summary>The part of a table's row that unfolds below its head; the rows after it make room as it grows.</summary>
public sealed class Fold : Tween
{
    const float seconds = .11f, flat = .01f, quarterTurn = MathF.PI / 2;

    /// <summary>Turns from right to down.</summary>
    [Setting] public Node? Arrow { get; set; }

    public void Show(bool isOpen, bool atOnce = false)
    {
        Duration = atOnce ? 0 : seconds;
        if (isOpen)
        {
            Node.Active = true;
            PlayForward();
        }
        else PlayBackward();
    }

    protected override void OnUpdate(float factor, bool isFinished)
    {
        Node.LocalScale = new(1, Math.Max(flat, factor), 1);
        Arrow?.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -quarterTurn * factor);
        if (isFinished && factor == 0) Node.Active = false;
        Node.GetAbove<Table>()?.Reposition();
    }
}
