/// <summary>A flag that a war group can fly; its icon is the picture.</summary>
public sealed class WarGroupFlagPrototype : BasePrototype
{
    public static void Show(Engine.UI.Picture picture, int id) =>
        Utilities.SetItemIcon(picture, WarGroupFlagPrototype.Of(id), makePix: false);
}
