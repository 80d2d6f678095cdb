/*
 * Keeps a cell's objects in two lists and sends them in and out together. Quadtree calls SwapIn,
 * which first reads the cell's description through LoadXML, then polls IsSwapInCompleted until the
 * cell counts as holding. SwapOut empties the owned list, so the next SwapIn reads the description
 * again; objects that merely reach in stay listed.
 */
using System.Drawing;
using System.Xml;
using System.Xml.Linq;

/// <summary>A cell of a streamed map, with the objects that stand in it.</summary>
public sealed class QuadtreeLeaf(RectangleF bound) : QuadtreeNode(bound)
{
    readonly List<IQuadtreeItem> _ownedObjects = [];

    /// <summary>Those of other cells that reach into this one.</summary>
    readonly List<IQuadtreeItem> _affectedObjects = [];

    /// <summary>The description that the owned objects were read from.</summary>
    string _loadPath = "";

    public int id { get; } = Quadtree.MakeId();

    public Vector2 Centre => new(Bound.X + Bound.Width / 2, Bound.Y + Bound.Height / 2);

    public bool IsSwapInCompleted() => All(static item => item.IsSwapInCompleted());

    /// <summary>
    /// After SwapOut the owned list is empty, so the answer rests on the objects that reach in.
    /// </summary>
    public bool IsSwapOutCompleted() => All(static item => item.IsSwapOutCompleted());

    public void SwapIn()
    {
        LoadXML();
        foreach (var item in _ownedObjects) item.SwapIn();
        foreach (var item in _affectedObjects) item.SwapIn();
    }

    public void SwapOut()
    {
        DropOwned();
        foreach (var item in _affectedObjects) item.SwapOut();
    }

    public override void Receive(IQuadtreeItem item)
    {
        if (!QuadtreeAlgo.Intersects(Bound, item)) return;
        var centre = item.GetCenter();
        // The far edges don't count as inside. With cells from 0 to 32 and 32 to 64, an object
        // centred at 31 that extends 3 each way is owned by the first and listed as reaching in by
        // the second.
        if (Bound.Contains(centre.X, centre.Z))
        {
            _ownedObjects.Add(item);
            item.SetId(id);
        }
        else _affectedObjects.Add(item);
    }

    public override void SetSubNodes(QuadtreeNode[] subNodes) => throw new InvalidOperationException("A leaf has no children.");

    /// <summary>Lists the cell's objects. A damaged description leaves it empty: the player walks on.</summary>
    public override void LoadXML()
    {
        string path = DynamicLoadManager.Instance.GetSceneXmlPath(id);
        if (path == _loadPath) return;
        DropOwned();
        if (DynamicLoadManager.Instance.ReadDescription(path) is not { } text) return;
        if (text == "")
        {
            Log.Debug("是不是版本表配置错误，没找到此表或文件格式不正确！");
            return;
        }
        try
        {
            // ToList makes every entry before the first is added, so a malformed one leaves the
            // list empty, not half filled. The path is kept only on success; after a failure the
            // next call tries again.
            _ownedObjects.AddRange(XElement.Parse(text).Elements().Select(entry => new DynamicLoadPrefabData(entry)).ToList());
            _loadPath = path;
        }
        catch (Exception e) when (e is XmlException or FormatException or OverflowException)
        {
            Log.Error($"The list of objects {path} can't be read: {e.Message}");
        }
    }

    void DropOwned()
    {
        foreach (var item in _ownedObjects) item.SwapOut();
        _ownedObjects.Clear();
        _loadPath = "";
    }

    bool All(Predicate<IQuadtreeItem> done) => _ownedObjects.TrueForAll(done) && _affectedObjects.TrueForAll(done);
}
