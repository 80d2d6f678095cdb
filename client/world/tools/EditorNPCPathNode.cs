/// <summary>On the parent of a path that is being edited: numbers its points and joins them, wherever they are moved.</summary>
public sealed class EditorNPCPathNode : EffectSource
{
    static readonly Colour yellow = new(1, 1, 0);

    SceneNPCPrototype? _data;

    public SortedDictionary<int, EditorNPCPathParam>? MapPathParams => _data?.mapPathParams;

    public int ID => _data?.PrototypeId ?? 0;

    public void Initial(SceneNPCPrototype row) => _data = row;

    public override void Draw(EffectBuffer buffer)
    {
        Vector3? before = null;
        foreach (var (key, point) in MapPathParams ?? [])
        {
            PathMarks.Point(buffer, key, point.PathObjPoint, before, yellow);
            before = point.PathObjPoint;
        }
    }
}
