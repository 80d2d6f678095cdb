using static NotificationNames;

/// <summary>A page to learn on: a list, what the chosen one does, and what its next level takes.</summary>
public abstract class LearnPage : Component
{
    [Child("Skill_View")] readonly CellList list = null!;
    [Child("skillDescPart")] readonly SkillDescPart _descPart = null!;
    [Child("Learn")] readonly SkillLearnPart _learnPart = null!;

    List<Lesson> learnConfigList = [];

    /// <summary>By the place, so that a skill stays chosen when it becomes its next level.</summary>
    int _selectPos = -1;

    protected abstract IEnumerable<Lesson> Lessons { get; }

    protected override void OnStart()
    {
        this.Follow(ShowLearnSkills, SkillLearnUI.Changes);
        this.Listen(REFRESH_LEARN_SKILL_SINGLE, RefreshLearnSkill);
        this.Listen(REFRESH_LEARN_XINFA, RefreshLearnSkill);
    }

    void ShowLearnSkills()
    {
        learnConfigList = [.. Lessons];
        list.Show(learnConfigList, ClickSkillItem);
        list.Choose(Math.Max(0, learnConfigList.FindIndex(lesson => lesson.Pos == _selectPos)));
    }

    void ClickSkillItem(Lesson lesson)
    {
        _selectPos = lesson.Pos;
        _descPart.Refresh(lesson);
        _learnPart.Refresh(lesson);
    }

    void RefreshLearnSkill(Notification notification)
    {
        int reached = notification.GetParam<int>(1);
        int index = learnConfigList.FindIndex(lesson => lesson.Row.PrototypeId == reached);
        if (Node.ActiveInTree) list.CellAt(index)?.Get<LessonCell>()!.Shine();
    }
}
