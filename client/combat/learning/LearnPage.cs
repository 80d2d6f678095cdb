using static NotificationNames;

/// <summary>A page to learn on: a list, what the chosen one does, and what its next level takes.</summary>
public abstract class LearnPage : Component
{
    [Child("Skill_View")] readonly CellList list = null!;
    [Child("skillDescPart")] readonly SkillDescPart _descPart = null!;
    [Child("Learn")] readonly SkillLearnPart _learnPart = null!;

    List<Lesson> shown = [];

    /// <summary>By the place, so that a skill stays chosen when it becomes its next level.</summary>
    int _selectPos = -1;

    protected abstract IEnumerable<Lesson> Lessons { get; }

    protected override void OnStart()
    {
        this.Follow(Refresh, SkillLearnUI.Changes);
        this.Listen(REFRESH_LEARN_SKILL_SINGLE, Shine);
        this.Listen(REFRESH_LEARN_XINFA, Shine);
    }

    void Refresh()
    {
        shown = [.. Lessons];
        list.Show(shown, Select);
        list.Choose(Math.Max(0, shown.FindIndex(lesson => lesson.Pos == _selectPos)));
    }

    void Select(Lesson lesson)
    {
        _selectPos = lesson.Pos;
        _descPart.Refresh(lesson);
        _learnPart.Refresh(lesson);
    }

    void Shine(Notification notification)
    {
        int reached = notification.GetParam<int>(1);
        if (Node.ActiveInTree) list.CellAt(shown.FindIndex(lesson => lesson.Row.PrototypeId == reached))?.Get<LessonCell>()!.Shine();
    }
}
