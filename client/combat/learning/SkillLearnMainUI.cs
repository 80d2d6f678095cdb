/// <summary>The skills of the player's profession.</summary>
[Control("LearnPage")]
public sealed class SkillLearnMainUI : LearnPage
{
    protected override IEnumerable<Lesson> Lessons => UserSkillManager.Instance.ProfessionLessons;
}
