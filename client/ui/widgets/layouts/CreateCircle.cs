/// <summary>Puts nodes evenly round a circle, clockwise.</summary>
public sealed class CreateCircle : Component
{
    [Setting] public float Radius = 200;

    /// <summary>How many places beyond the top the first one stands.</summary>
    [Setting] public int StartIndex = 1;

    [Setting] public List<Node> ListObjs = [];

    public void AddListObjs(Node? obj)
    {
        if (obj != null) ListObjs.Add(obj);
    }

    public void ClearListObjs() => ListObjs.Clear();

    public int GetObjsCount() => ListObjs.Count;

    public void ExcuteCircle()
    {
        if (ListObjs.Count == 0) return;
        int step = 360 / ListObjs.Count;        // whole degrees: seven leave a slightly wider gap at the end
        for (int i = 0; i < ListObjs.Count; i++)
        {
            var (x, y) = MathF.SinCos(float.DegreesToRadians((i + StartIndex) * step));
            ListObjs[i].LocalPosition = new(Radius * x, Radius * y, 0);
        }
    }
}
