using Engine.UI;

/// <summary>A skill of the bar, ticked when the auto-battle may cast it.</summary>
public sealed class HangUpSkillTemplate : Component, ICell<SkillLogicPrototype>
{
    [Child("skill")] readonly UIItemNormalScr _skillUI = null!;
    [Child("name")] readonly Label _name = null!;

    public void Show(SkillLogicPrototype skill)
    {
        var toggle = Node.Get<Toggle>()!;
        UIItemFreshUtility.FreshUISkillItem(_skillUI, skill);
        _name.Text = skill.Name;
        toggle.Value = HangUpManager.Instance.IsSkillSetOpen(skill.PrototypeId);
        toggle.OnClick(() => HangUpManager.Instance.SetUseSkillState(skill.Group, toggle.Value));
    }
}
