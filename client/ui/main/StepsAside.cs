/// <summary>Stands where the functions of the lower right corner unfold. While they are there, it goes where the skills go.</summary>
public sealed class StepsAside : Component
{
    Vector3 place;

    protected override void OnWake() => place = Node.LocalPosition;

    protected override void OnStep()
    {
        bool isInTheWay = Screens.GetUI<MainUI>(EnumUIType.MainUI) is { IsShowSkill: false };
        Node.LocalPosition = isInTheWay ? place with { X = place.X + MainUI.skillsHidden } : place;
    }
}
