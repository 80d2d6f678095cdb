using Engine.UI;

/// <summary>Shows models of the world inside screens, among their widgets.</summary>
public static partial class Utilities
{
    const int queueWithoutWidget = 3000;
    const string evenLight = "Unlit/Texture", cutOut = "Unlit/Transparent Cutout_ETC";

    /// <summary>Loads a model and puts it below a node; none when there is no such model.</summary>
    /// <param name="materialList">What is drawn of it, for <see cref="ChangeUIModelDepth"/>.</param>
    public static Node? CreateUIModel(Node parent, string name, Vector3 localScal, out List<Renderer>? materialList)
    {
        materialList = null;
        var batch = AssetBundleManager.Instance.GetRoleBatch(name);
        AssetBundleManager.Instance.LoadAssetBundle(batch.AssetBundleName);
        if (ResourcesManager.Instance.Load(batch.AssetBundleName, batch.AssetName, isInstance: true,
            isInPool: true, warmUpCount: 1) is not Node model) return null;
        return RealCreateUIModel(parent, model, localScal, out materialList, null, 0);
    }

    /// <summary>Puts a copy of a model below a node.</summary>
    public static Node CreateUIModel(Node parent, Node model, Vector3 localScal, out List<Renderer> materialList,
        Widget? uiWidget, int depth) =>
        RealCreateUIModel(parent, model.Copy(), localScal, out materialList, uiWidget, depth);

    /// <param name="uiWidget">The model is drawn so many places above it.</param>
    public static Node RealCreateUIModel(Node parent, Node model, Vector3 localScal, out List<Renderer> materialList,
        Widget? uiWidget, int depth)
    {
        model.SetParent(parent, keepWorld: true);
        (model.LocalScale, model.LocalPosition) = (localScal, Vector3.Zero);
        if (model.Get<Collider>() is { } collider) collider.Enabled = false;
        SetModelsInLayer(model, GameLayer.UI);
        materialList = model.GetAllBelow<Renderer>();
        LightEvenly(model);
        ChangeUIModelDepth(materialList, uiWidget, depth);
        return model;
    }

    /// <summary>Makes a figure look the same whatever the hour in the world.</summary>
    public static void LightEvenly(Node model)
    {
        foreach (var renderer in model.GetAllBelow<Renderer>(inactiveToo: true))
            if (renderer.Surface == Surface.Figure) renderer.Shader = evenLight;
    }

    public static void ChangeUIModelDepth(List<Renderer> materialList, Widget? uiWidget, int depth)
    {
        int queue = uiWidget?.DrawCall is { } call ? call.Queue + depth : queueWithoutWidget;
        foreach (var renderer in materialList) renderer.Queue = queue;
    }

    /// <summary>Moves all of a model to a layer, unless it is there already.</summary>
    public static void SetModelsInLayer(Node parent, int layer)
    {
        if (parent.Layer != layer) parent.SetLayer(layer);
    }

    /// <param name="ro">Angles in degrees.</param>
    public static void CharacterTransform(Node? character, Vector3 pos, Vector3 ro, Vector3 scale)
    {
        if (character != null) character.Place(pos, Rotations.FromAngles(ro), scale);
    }

    public static void CharacterPlayAnimation(Node? character, string aniName)
    {
        if (character != null) character.GetBelow<Animator>()?.Play(aniName);
    }

    public static void ChangeModelUIShader(Node? obj_Player)
    {
        if (obj_Player == null) return;
        foreach (var renderer in obj_Player.GetAllBelow<Renderer>()) renderer.Shader = cutOut;
    }
}
