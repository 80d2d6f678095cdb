using Engine.UI;

/// <summary>One of a VIP level's privileges; every other row has a ground.</summary>
public sealed class VIPTequanItem : Component
{
    [Child("bg")] readonly Node goBg = null!;
    [Child("lblName")] readonly Label lblName = null!;
    [Child("lblNum")] readonly Label lblNum = null!;

    public void Init(int index, int attribute, long value)
    {
        goBg.Active = index % 2 == 0;
        (lblName.Text, lblNum.Text) = (InitPrototype.Of(attribute)?.Name ?? "", $"{value}");
    }

    public void InitEmpty() => (goBg.Active, lblName.Text, lblNum.Text) = (true, Lang.VipNoPrivileges, "");
}
