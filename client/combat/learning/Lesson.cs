/// <summary>A skill or a mental method at the level that the player has, and what the step to the next takes.</summary>
/// <param name="Row">Has its id, name and icon.</param>
/// <param name="Pos">Its place in the list, which all its levels share.</param>
public abstract record Lesson(BasePrototype Row, int Pos, int Level, bool IsLast, int NeedRoleLevel)
{
    public abstract string Description { get; }
    public abstract int CostExp { get; }
    public abstract IReadOnlyList<CostItemHelper.CostItem> CostItems { get; }
    public abstract bool CanLearn { get; }
    public abstract bool IsPassive { get; }
    public virtual CostMoneyHelper.CostMoney? CostMoney => null;
    public virtual int CostMp => 0;

    /// <summary>The player doesn't have it yet. Its first level is free.</summary>
    public virtual bool IsLocked => false;

    /// <summary>Asks the server for the next level, or tells the player what he lacks.</summary>
    public void EventClickLearn()
    {
        if (EntityManager.User is not { } user) return;
        if (IsLast) MessageTipsManager.ShowMessage(LangStringDefine.LearnSkillLevelMax);
        else if (user.level < NeedRoleLevel) MessageTipsManager.ShowMessage(LangStringDefine.LearnSkillFailed_Level, NeedRoleLevel);
        else if (user.SkillExp < CostExp) MessageTipsManager.ShowMessage(LangStringDefine.LearnSkillFailed_Exp);
        else if (IsLocked || CostItems.All(static cost => cost.IsCostEnough(showTip: true))) Ask();
    }

    protected abstract void Ask();
}
