using Engine.UI;

/// <summary>The pictures of currencies.</summary>
public static partial class UIUtility
{
    /// <summary>Shows the picture of a currency or another attribute (EnumAttributeType).</summary>
    public static void SetMoneyIcon(Picture? texture, int type) =>
        Utilities.SetItemIcon(texture, InitPrototype.Of(type), false);
}
