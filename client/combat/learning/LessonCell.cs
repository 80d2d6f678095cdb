using Engine.UI;

/// <summary>A skill or a mental method in a list: its level, and whether it is passive or on the bar.</summary>
public sealed class LessonCell : Component, ICell<Lesson>
{
    [Child("skill")] readonly UIItemNormalScr icon = null!;
    [Child("name")] readonly Label title = null!;
    [Child("level")] readonly Label level = null!;
    [Child("onBar")] readonly Node onBar = null!;
    [Child("passive")] readonly Node passive = null!;

    public void Show(Lesson lesson)
    {
        ShowLooks(lesson);
        icon.SetScrMemberInfo(EItemInfoType.RedReminder, lesson.CanLearn);
    }

    public void ShowLooks(Lesson lesson)
    {
        icon.Reset();
        icon.SetScrMemberInfo(EItemInfoType.Icon, true, lesson.Row.Icon, lesson.IsLocked ? EnumIconColor.Gray : EnumIconColor.Normal);
        icon.SetScrMemberInfo(EItemInfoType.Lock, lesson.IsLocked);
        title.Text = lesson.Row.Name;
        level.Text = !lesson.IsLocked ? Lang.SKILL_LEVEL.With(lesson.Level)
            : EntityManager.User?.level >= lesson.NeedRoleLevel ? Lang.SkillNotLearnt
            : Lang.SKILL_NEEDLV.With(lesson.NeedRoleLevel);
        onBar.Active = lesson is SkillLesson && UserSkillManager.Instance.IsEquipSkill(lesson.Row.PrototypeId);
        passive.Active = lesson is { IsPassive: true, IsLocked: false };
        UIExtraManager.SetButtonEventHandlerSign($"{lesson.Pos}", Node);
    }

    public void Shine() => UIParticleController.PlaySetting(icon.Node, SystemPrototype.SkillLearnEffect);
}
