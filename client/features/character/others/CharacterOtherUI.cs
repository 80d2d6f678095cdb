using Engine.UI;

/// <summary>Another player's window. Parameter: what the server has told of him.</summary>
public sealed class CharacterOtherUI : WindowUI
{
    [Child("Grid/Attribute_Toggle")] readonly Toggle attributeTab = null!;
    [Child("Pages")] readonly TabPages pages = null!;

    public override void OnLoad()
    {
        pages.Add<CharacterOtherAttribute>(attributeTab);
        pages.Show(0);
        pages.Get<CharacterOtherAttribute>()!.SetContent(Param<GCViewOtherPlayerResult>(0));
    }

    public override void OnRelease() => TipsManager.Instance.HideTips();

    public override void OnHideFullScreenUI() => pages.Get<ModelView>()?.Node.Active = false;

    public override void OnRestoreFullScreenUI() => pages.Get<ModelView>()?.Node.Active = true;
}
