using Engine.UI;

/// <summary>Stands in the list's place while the realm has no war group, and leads to founding the first.</summary>
public sealed class WarGroupServerEmptyUI : Component
{
    [Child("createBtn")] readonly Button create = null!;

    protected override void OnWake() =>
        create.OnClick(() => Node.GetAbove<WarGroupApplyPanel>()?.ClickTab(WarGroupApplyPanel.EnumTab.Create));
}
