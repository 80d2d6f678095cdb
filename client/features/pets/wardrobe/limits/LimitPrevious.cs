/// <summary>The player must own another look first, of the kind that this module keeps.</summary>
public sealed class LimitPrevious<TModule>(int type, int id) : ILimitable where TModule : AppearanceModule
{
    static TModule? Module => ModuleManager.Instance.GetModule<TModule>();

    public int GetLimitType() => type;

    public bool IsLimit() => Module?.IsLockId(id) == true;

    public void ShowTips()
    {
        if (Wanted is not null) MessageTipsManager.ShowMessage(LangStringDefine.Transform_Limit_PreviousId, Wanted);
    }

    public override string ToString() => Wanted is null ? "" : Lang.Transform_Limit_PreviousId.With(Wanted);

    /// <summary>Its duration is named, too: the player may have that look for another.</summary>
    string? Wanted => Module?.Row(id)?.NameAndTime;
}
