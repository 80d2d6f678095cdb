/*
 * Opens on another player's attributes, with his pets on a second tab that is hidden when the
 * message has none. Both pages are registered in OnLoad, but only the attribute page is given its
 * content here.
 */
using Engine.UI;

/// <summary>Another player's window. Parameter: what the server has told of him.</summary>
public sealed class CharacterOtherUI : WindowUI
{
    [Child("Grid/Attribute_Toggle")] readonly Toggle attributeTab = null!;
    [Child("Grid/Pet_Toggle")] readonly Toggle petTab = null!;
    [Child("Pages")] readonly TabPages pages = null!;

    public GCViewOtherPlayerResult Viewed => Param<GCViewOtherPlayerResult>(0)!;

    public override void OnLoad()
    {
        pages.Add<CharacterOtherAttribute>(attributeTab);
        pages.Add<OtherPetAttributeUI>(petTab);
        petTab.Node.Active = Viewed.HasPetInfos;
        pages.Show(0);
        // Follows Add and Show, as the page is fetched from the tabs and taken to exist.
        pages.Get<CharacterOtherAttribute>()!.SetContent(Viewed);
    }

    public override void OnRelease() => TipsManager.Instance.HideTips();

    public override void OnHideFullScreenUI() => ShowModels(false);

    public override void OnRestoreFullScreenUI() => ShowModels(true);

    void ShowModels(bool shown)
    {
        // Inactive views must be included, or those switched off on hiding wouldn't be found again
        // on restoring.
        foreach (var view in pages.Node.GetAllBelow<ModelView>(inactiveToo: true)) view.Node.Active = shown;
    }
}
