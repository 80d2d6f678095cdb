using Engine.UI;

/// <summary>A skill that can lie on the bar, with the button that puts it into the chosen slot.</summary>
public sealed class SkillSettingSkillItem : Component
{
    [Child("confirmbtn")] readonly Button _replaceBtn = null!;

    public void Show(SkillLesson lesson)
    {
        int id = lesson.Row.PrototypeId;
        Node.Get<LessonCell>()!.ShowLooks(lesson);
        _replaceBtn.Node.Active = id != UserSkillManager.Instance.SettingSkillId;
        _replaceBtn.OnClick(() => OnReplaceBtnClick(id));
    }

    public static void OnItemBtnClick(SkillLesson lesson) =>
        MessageController.Instance.SendNotification(NotificationNames.SKILL_SETTING_SELECT_SKILL, null, lesson.Row.PrototypeId);

    void OnReplaceBtnClick(int id) => MessageController.Instance.SendNotification(NotificationNames.SEND_SETTING_SKILL, this, id);
}
