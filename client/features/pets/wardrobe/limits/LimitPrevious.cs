/// <summary>The player must own another look first, of the kind that this module keeps.</summary>
public sealed class LimitPrevious<TModule>(int type, int id) : ILimitable where TModule : AppearanceModule
{
    static TModule? Module => ModuleManager.Instance.GetModule<TModule>();

    public int GetLimitType() => type;

    public bool IsLimit() => Module?.IsLockId(id) == true;

    public void ShowTips() => Module?.Tip(LangStringDefine.Transform_Limit_PreviousId, id);

    public override string ToString() =>
        Module?.Row(id) is { } row ? LangStringDefine.GetString(LangStringDefine.Transform_Limit_PreviousId, row.Name) : "";
}
