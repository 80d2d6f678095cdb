/*
 * Fills one line with the attribute's name, its trained value and its share of the cap; an
 * attribute that IdentityManager has no value for is shown as 0.
 */
using Engine.UI;

/// <summary>An attribute of the outfit, and how far it is trained.</summary>
public sealed class IdentityPanelEquipAttrTemplate : Component, ICell<IdentityEquipAttr>
{
    [Child("name")] readonly Label title = null!;
    [Child("num")] readonly Label gain = null!;
    [Child("progress")] readonly ProgressBar progress = null!;

    public void Show(IdentityEquipAttr cap)
    {
        int value = IdentityManager.Instance.GetEqiupAttr(cap.attrId) ?? 0;
        (title.Text, gain.Text) = (CharacterHelp.GetAttributeName(cap.attrId), $"+ {value}");
        progress.ShowShare(value, cap.maxNum);
    }
}
