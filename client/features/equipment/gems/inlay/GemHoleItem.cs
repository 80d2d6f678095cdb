using Engine.UI;

/// <summary>A hole of the chosen part: locked, empty, or with a gem that can be taken out.</summary>
public sealed class GemHoleItem : Component
{
    [Child("name")] readonly Label lblName = null!;
    [Child("lock")] readonly Node goLock = null!;
    [Child("lock/limit")] readonly Label lblLevelLimit = null!;
    [Child("open")] readonly Node goOpen = null!;
    [Child("open/face")] readonly FramedIcon face = null!;
    [Child("open/gain")] readonly Label lblGemGain = null!;
    [Child("open/unload")] readonly Button btnUnload = null!;

    public void Refresh(GemHoleData data, Action<GemHoleData> unload)
    {
        var hole = data.Hole;
        bool open = data.IsOpenAt(EntityManager.User?.level ?? 0);
        var gem = open ? data.Gem : null;
        (goLock.Active, goOpen.Active, Node.Get<HitBox>()!.Enabled) = (!open, open, open);
        lblLevelLimit.Text = LangStringDefine.GetString(LangStringDefine.Player_Level_Unlock_Condition, hole.LimitValue);
        lblName.Text = gem?.ColouredName() ?? $"{hole.Name}({hole.GemTypeName})";
        lblGemGain.Text = gem?.Desc ?? "";
        if (gem is null) face.ShowEmpty(hole.HoleIcon);
        else face.Show(gem);
        btnUnload.Node.Active = gem is not null;
        btnUnload.OnClick(() => unload(data));
        this.ShowRedPoint(GemModule.Instance.CheckHoleCanInlayById(hole.PrototypeId));
    }
}
