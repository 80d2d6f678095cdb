using Engine.UI;

/// <summary>Draws a line in the colour of a quality, like those between the stones of an emblem.</summary>
public sealed class UILineRender : Component
{
    Line lr => Node.Need<Line>();

    public void Init(int count, int quality) => (lr.PointCount, lr.Colour) = (count, SystemPrototype.GetColorByQuality(quality));

    public void SetPositionByIndex(int index, Vector3 pos)
    {
        if ((uint)index < lr.PointCount) lr[index] = pos;
    }
}
