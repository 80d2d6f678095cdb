/*
 * Draws one hole of the inlay page and lets the player take its gem out. Refresh stores the hole's
 * id and the page's callback, then shows the hole as locked, empty or filled. The unload button
 * and the red point work from that stored id, so Refresh must come before either is used.
 */
using Engine.UI;

/// <summary>A hole of the chosen part: locked, empty, or with a gem that can be taken out.</summary>
public sealed class GemHoleItem : Component
{
    [Child("name")] readonly Label lblName = null!;
    [Child("lock")] readonly Node goLock = null!;
    [Child("limit")] readonly Label lblLevelLimit = null!;
    [Child("open")] readonly Node goOpen = null!;
    [Child("open/face")] readonly FramedIcon face = null!;
    [Child("open/gain")] readonly Label lblGemGain = null!;
    [Child("open/unload")] readonly Button btnUnload = null!;

    Action<int>? action;

    public int NativeHoleId { get; private set; }

    /// <param name="callback">Makes this hole the page's current one, before its gem is taken out.</param>
    public void Refresh(GemHoleData data, Action<int> callback)
    {
        (NativeHoleId, action) = (data.Hole.PrototypeId, callback);
        // Without a user the level counts as 0.
        bool open = data.IsOpenAt(EntityManager.User?.level ?? 0);
        (goLock.Active, goOpen.Active, Node.Get<HitBox>()!.Enabled) = (!open, open, open);
        lblLevelLimit.Text = !open ? Lang.Player_Level_Unlock_Condition.With(data.Hole.LimitValue)
            : data.Gem is null ? Lang.Null : "";
        // A locked hole is drawn like an empty one, which also hides the unload button.
        if (open && data.Gem is { } gem) loadContent(gem);
        else unloadContent(data.Hole);
        SetHoleRedPoint();
    }

    /// <summary>
    /// Shown when the bag has a bound gem of a higher level than the one inlaid, or any fitting
    /// bound gem for an empty, open hole.
    /// </summary>
    public void SetHoleRedPoint() => this.ShowRedPoint(GemModule.Instance.CheckHoleCanInlayById(NativeHoleId));

    protected override void OnWake() => btnUnload.OnClick(onBtnUnloadClick);

    void loadContent(ItemPrototype gem)
    {
        (lblName.Text, lblGemGain.Text, btnUnload.Node.Active) = (gem.ColouredName(), gem.Desc, true);
        face.Show(gem);
    }

    /// <summary>
    /// Sets all that loadContent sets, so nothing of a former gem remains.
    /// </summary>
    void unloadContent(HolePrototype hole)
    {
        (lblName.Text, lblGemGain.Text, btnUnload.Node.Active) = ($"{hole.Name}({hole.GemTypeName})", "", false);
        face.ShowEmpty(hole.HoleIcon);
    }

    void onBtnUnloadClick()
    {
        // The page moves to this hole first, so the gems listed are those for the hole being
        // emptied. The hole itself is redrawn when the server answers.
        action?.Invoke(NativeHoleId);
        GemModule.sendCGOffGem(NativeHoleId);
    }
}
