/// <summary>Some levels of skills take items. At login the bag is also the last thing to come that their red points depend on.</summary>
public sealed class SkillItems : ItemHandler
{
    public override void OnBagChanged() => UserSkillManager.Instance.CheckRedPoint();
}
