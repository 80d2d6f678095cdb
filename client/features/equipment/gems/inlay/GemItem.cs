/*
 * Fills one row of the inlay page's gem list from a bag stack, taking the count from the stack and
 * the rest from its prototype.
 */
using Engine.UI;

/// <summary>A stack of gems that fit the chosen hole.</summary>
public sealed class GemItem : Component, ICell<PackageItem>
{
    [Child("face")] readonly FramedIcon face = null!;
    [Child("num")] readonly Label lblNum = null!;
    [Child("name")] readonly Label lblName = null!;
    [Child("gain")] readonly Label lblGemGain = null!;

    public void Show(PackageItem itemInfo)
    {
        // The stack must have a prototype, as everything below reads from it.
        var gem = itemInfo.GetItemPrototype()!;
        face.Show(gem, bound: gem.bindingWay == 1);
        (lblNum.Text, lblName.Text, lblGemGain.Text) = ($"{itemInfo.num}", gem.ColouredName(), gem.Desc);
        UIExtraManager.SetButtonEventHandlerSign($"{gem.PrototypeId}", Node);
    }
}
