/*
 * Shows a picture and a tip for the scene whose id SetUI parses, then copies LoadingManager's
 * progress into the bar on each update. OnLoad reads that id, so SetUI has to run first. OnLoad
 * also hurries asset loading and hides the joystick, and OnRelease reverses both, so the two must
 * stay in step.
 */
using Engine.UI;

/// <summary>Covers the world while a scene loads: a picture of the place, a tip and a bar.</summary>
public sealed class LoadingUI : BaseUI
{
    [Child("Texture")] readonly Picture _texBG = null!;
    [Child("Tips_Label")] readonly Label _labTips = null!;
    [Child("Name_Label")] readonly Label _labName = null!;
    [Child("Slider")] readonly ProgressBar _sliderProcess = null!;

    int _sceneId;

    /// <summary>One of the scene's pictures and one of its tips, by chance.</summary>
    public static (string Picture, string Tip) GetSceneLoadingInfo(int sceneId)
    {
        var rows = LoadingPrototype.All;
        // The scene's own row wins; the fallback row is looked up only when none has this SceneID.
        if ((rows.Find(row => row.SceneID == sceneId) ?? rows.Find(row => row.PrototypeId == LoadingPrototype.Fallback)) is { } found)
            return (AnyOf(found.TextruePaths), AnyOf(found.Tips));
        LogCtrl.Debug($"LoadingPrototype Error  SceneId {sceneId}  ListCount {rows.Count}");
        return ("", "");
    }

    /// <param name="uiParams">The scene's id.</param>
    public override void SetUI(object?[] uiParams)
    {
        // A failed parse sets _sceneId to 0; a wrong number of parameters leaves it as it was.
        if (uiParams is not [var id]) LogCtrl.Debug(" uiParams Is Null ");
        else if (!int.TryParse(id?.ToString(), out _sceneId)) LogCtrl.Debug(" Param TryParse Error  " + id);
    }

    public override void OnLoad()
    {
        AssetBundleManager.Instance.IsHurried = true;
        Screens.HideJoystick();
        UIExtraManager.SetUIToMessageBlock(Node);
        (string picture, _labTips.Text) = GetSceneLoadingInfo(_sceneId);
        Utilities.SetItemIcon(_texBG, picture, makePix: false);
        _labName.Text = SceneMapPrototype.Of(_sceneId)?.Name ?? "";
    }

    public override void OnUpdate(float deltaTime) => _sliderProcess.Value = LoadingManager.Instance.GetLoadingProcess();

    public override void OnRelease()
    {
        AssetBundleManager.Instance.IsHurried = false;
        Screens.ShowJoystick();
        Intent.Uncovered(Change.Known);
        LoadingManager.Instance.ShowPlace();
    }

    /// <summary>
    /// The length check keeps an empty array from being indexed.
    /// </summary>
    static string AnyOf(string[] choices) => choices.Length == 0 ? "" : choices[Chance.Dice.Next(choices.Length)];
}
