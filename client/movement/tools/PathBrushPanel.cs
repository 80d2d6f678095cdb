/*
 * Joins the brush's controls to the AStarMapPathShow it is bound to. Bind comes first: it fills in
 * the name and the height, hooks up the buttons and folds the panel. From then on each step copies
 * name, height, opacity and layer from the controls to the view, overwriting what was set there by
 * other means. The pen's size goes the other way, from the view to its label. Loading and saving
 * wait for a click and take the name in the field at that moment.
 */
using Engine.UI;

/// <summary>The brush's settings. Folded, it leaves the window to the mouse as a canvas.</summary>
public sealed class PathBrushPanel : Component
{
    /// <summary>
    /// The slider holds a share of this: a height of 6 is kept as 6 / 300 = .02, and each step
    /// turns it back into 6.
    /// </summary>
    const float MostHeight = 300;

    [Child("Canvas")] readonly Node canvas = null!;
    [Child("Options")] readonly Node options = null!;
    [Child("Show")] readonly Button show = null!;
    [Child("Hide")] readonly Button hide = null!;
    [Child("Start")] readonly Button start = null!;
    [Child("Save")] readonly Button save = null!;
    [Child("More")] readonly Button more = null!;
    [Child("Less")] readonly Button less = null!;
    [Child("MapName")] readonly TextInput mapName = null!;
    [Child("Height")] readonly Slider hight = null!;
    [Child("Alpha")] readonly Slider showAlpha = null!;
    [Child("HeightValue")] readonly Label heightValue = null!;
    [Child("AlphaValue")] readonly Label alphaValue = null!;
    [Child("SizeValue")] readonly Label sizeValue = null!;
    [Child("Kind{0}")] readonly Toggle[] kinds = null!;
    [Child("Layer{0}")] readonly Toggle[] layers = null!;

    AStarMapPathShow view = null!;

    /// <summary>
    /// The index of the first toggle that is on becomes the enum's value, so the toggles must stand
    /// in the enum's order; with none on it is -1.
    /// </summary>
    public PathNode.eBlockType blockType => (PathNode.eBlockType)Array.FindIndex(kinds, kind => kind.Value);
    public SimpleWorld.E_LayerType mBlockLayer => (SimpleWorld.E_LayerType)Array.FindIndex(layers, layer => layer.Value);

    /// <summary>The canvas takes the press, so that it neither turns the camera nor sends the player off.</summary>
    public bool mIsMouseDown => Input.Primary && Pointers.Holds(canvas);

    /// <summary>It begins with the map in force and the height of the player.</summary>
    public void Bind(AStarMapPathShow shown)
    {
        view = shown;
        (mapName.Value, hight.Value) = (WalkGround.MapName, Math.Max(MapTools.ViewHeight, 0) / MostHeight);
        show.OnClick(() => Unfold(true));
        hide.OnClick(() => Unfold(false));
        start.OnClick(() => view.ReadMapData(mapName.Value));
        save.OnClick(() => view.WriteMapData(mapName.Value));
        more.OnClick(() => view.UpdateBrushRaduis(1));
        less.OnClick(() => view.UpdateBrushRaduis(-1));
        Unfold(false);
    }

    protected override void OnStep()
    {
        // A step may come before Bind, when there is no view to copy to.
        if (view is null) return;
        (view.m_MapName, view.m_Hight, view.m_ShowAlpha) = (mapName.Value, hight.Value * MostHeight, showAlpha.Value);
        view.m_BlockLayer = mBlockLayer;
        (heightValue.Text, alphaValue.Text, sizeValue.Text) = ($"{view.m_Hight:0.0}", $"{view.m_ShowAlpha:0.00}", $"{view.brushRadius}");
    }

    void Unfold(bool unfolded)
    {
        options.Active = hide.Node.Active = unfolded;
        canvas.Active = show.Node.Active = !unfolded;
    }
}
