/// <summary>The player must have reached a level.</summary>
public sealed class LimitLevel(int level) : ILimitable
{
    public int GetLimitType() => (int)EnumUnlockType.Level;

    /// <summary>
    /// Without a User the comparison is false, so the condition counts as met; at level 40, a
    /// demand for 40 is met too.
    /// </summary>
    public bool IsLimit() => EntityManager.User?.level < level;

    public void ShowTips() => MessageTipsManager.ShowMessage(LangStringDefine.Transform_Limit_Level, level);

    public override string ToString() => Lang.Transform_Limit_Level.With(level);
}
