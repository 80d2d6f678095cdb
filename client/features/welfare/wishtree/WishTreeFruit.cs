using Engine.UI;

/// <summary>A fruit on the wishing tree. It glints until it is harvested, and is grey after that.</summary>
public sealed class WishTreeFruit : Component
{
    /// <param name="slot">How many grew before it.</param>
    public void Init(WishTreePrototype data, int slot, bool isHarvested)
    {
        var texture = Node.Get<Picture>();
        Utilities.SetItemIcon(texture, data, makePix: false);
        UIUtility.SetIconColor(texture, isHarvested ? EnumIconColor.Gray : EnumIconColor.Normal);
        if (slot < data.Postions.Count) Node.LocalPosition = data.Postions[slot];
        else LogCtrl.Error($"找不到对应的postion id={data.PrototypeId}");
        UIParticleController.KeepAt(Node, isHarvested ? 0 : data.Effect_Id);
    }
}
