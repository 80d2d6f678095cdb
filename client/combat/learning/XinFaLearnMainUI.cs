/// <summary>The mental methods, one for each slot.</summary>
[Control("LearnPage")]
public sealed class XinFaLearnMainUI : LearnPage
{
    protected override IEnumerable<Lesson> Lessons => UserSkillManager.Instance.XinFaLessons;
}
