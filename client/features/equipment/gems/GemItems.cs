/// <summary>Leads who looks for a gem to where it is fused.</summary>
public sealed class GemItems : ItemHandler
{
    public override bool TryJump(SystemOpenLimitPrototype function, int itemId)
    {
        if (function.enumUIType != (int)EnumUIType.GemOperateUI || ItemPrototype.Of(itemId) is not { } gem) return false;
        Screens.CloseUI(EnumUIType.GemOperateUI);       // an open one would stay as it is
        Screens.OpenMutexUI(EnumUIType.GemOperateUI, [EnumGemOperateType.Fuse, null, gem]);
        return true;
    }
}
