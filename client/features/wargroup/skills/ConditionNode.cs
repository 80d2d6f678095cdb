using Engine.UI;

/// <summary>The level and the merit that a war group's skill takes. They are only shown; the server tests them.</summary>
public sealed class ConditionNode : Component
{
    [Child("neededLevel")] readonly Label _conditionlevel = null!;
    [Child("contribute")] readonly Label _conditionContribute = null!;

    public void Refresh(WarGroupSkillPrototype config)
    {
        UIUtility.SetLabelText(_conditionlevel, $"{config.roleLevel}", EntityManager.User?.level >= config.roleLevel);
        UIUtility.SetLabelText(_conditionContribute, $"{config.needHistory}", WarGroupManager.Instance.contributeAll >= config.needHistory);
    }
}
