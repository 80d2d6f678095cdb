/// <summary>Covers everything while nobody plays; the next touch takes it away.</summary>
public sealed class PowerSavingUI : BaseUI
{
    const int depth = 2500;
    const float z = -3000;

    public override void OnLoad()
    {
        Node.LocalPosition = Node.LocalPosition with { Z = z };
        Screens.SetPanelDepth(Node, depth);
    }

    public override void OnRelease() => SystemSettingManager.Instance.PowerSavingUIClose();
}
