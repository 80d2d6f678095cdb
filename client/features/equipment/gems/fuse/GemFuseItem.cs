using Engine.UI;

/// <summary>A gem that can be made, and how many of it the player has.</summary>
public sealed class GemFuseItem : Component, ICell<ItemPrototype>
{
    [Child("face")] readonly FramedIcon face = null!;
    [Child("name")] readonly Label lblName = null!;
    [Child("num")] readonly Label lblNum = null!;
    [Child("bound")] readonly Node isBound = null!;

    public void Show(ItemPrototype gem)
    {
        isBound.Active = gem.bindingWay == 1;
        face.Show(gem, isBound.Active);
        lblName.Text = gem.ColouredName();
        lblNum.Text = Lang.Can_Fuse_Gem_Num.With(FuseMaterial.Owned(gem.PrototypeId));
    }
}
