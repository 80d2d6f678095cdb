using System.Drawing;

/// <summary>Brings the buildings of a large map in around the player.</summary>
public sealed class DynamicLoadManager : Singleton<DynamicLoadManager>
{
    string _sceneName = "", streamedScene = "";

    /// <summary>The loaded scene that the tree's objects stand in.</summary>
    Scene? filled;

    /// <summary>None in a map that is loaded whole.</summary>
    public Quadtree? QuadTree { get; private set; }

    public string AssetBundleName { get; private set; } = "";

    /// <summary>All that belongs around the player stands.</summary>
    public bool IsFilled => QuadTree is not { HasAllIn: false };

    /// <summary>When the player last came to a cell that nobody had brought in ahead: no step leads there, only a jump.</summary>
    public double LastJump { get; private set; } = double.NegativeInfinity;

    public override void On_Init() => (_sceneName, AssetBundleName) = ("", "");

    public override void On_Destroy()
    {
        DropTree();
        AssetBundleName = "";
    }

    /// <summary>Call it on every scene entry, before the scene is loaded.</summary>
    public void CreateQuadTree(SceneMapPrototype? prototype)
    {
        if (prototype is null) return;
        // A jump within the map loads nothing anew: a new tree would put a second house on every house.
        bool stays = prototype.isDynamicLoad && prototype.mapFile == _sceneName && filled == Scenes.Current;
        if (!stays) DropTree();
        if (!prototype.isDynamicLoad) return;
        (_sceneName, streamedScene, AssetBundleName) = (prototype.mapFile, prototype.loadResouce, prototype.AssetBundleName);
        QuadTree ??= Plant(new(prototype.beginPos.X, prototype.beginPos.Y, prototype.mapSize.X, prototype.mapSize.Y));
        QuadTree.EnableDebugLines = DeviceSettings.Current.StreamingLines;
        QuadTree.ExpectJump();
    }

    /// <summary>Places that come before the scene has loaded don't count: their objects would go with the old one.</summary>
    public void UpdatePos(Vector3 userPos)
    {
        if (QuadTree is null || Scenes.Current.Name != streamedScene) return;
        filled = Scenes.Current;
        QuadTree.Update(new(userPos.X, userPos.Z));
    }

    /// <summary>He stands in a scene that has just loaded. A moment ago he still walked where he was in the last one.</summary>
    public void Arrive(Vector3 userPos)
    {
        QuadTree?.ExpectJump();
        UpdatePos(userPos);
    }

    public string GetSceneXmlPath(int id) => $"{_sceneName}_{id}";

    public string GetScenePrefabFullPath(string name) => $"Scene/{_sceneName}/Prefabs/{name}";

    /// <summary>None for a cell without objects.</summary>
    public string? ReadDescription(string path) =>
        AssetBundleManager.Instance.GetLoadedAssetBundle(AssetBundleName)?.AB is { } package && package.Contains(path)
            ? package.Load<TextAsset>(path)?.Text
            : null;

    Quadtree Plant(RectangleF bound)
    {
        var tree = new Quadtree(bound);
        tree.CellSwapIn += leaf =>
        {
            if (leaf.Bound.Contains(tree.FocusPoint.X, tree.FocusPoint.Y)) LastJump = Clock.RealTime;
        };
        return tree;
    }

    void DropTree()
    {
        QuadTree?.Destory();
        (QuadTree, filled, _sceneName) = (null, null, "");
    }
}
