/// <summary>In a melee the names of foes would cover each other: whoever came later has his raised.</summary>
public sealed partial class UIHeadPanel
{
    const int nameWidth = 130, nameHeight = 22, mostRows = 4;
    const float risePerSecond = 90;

    readonly List<Vector2> taken = [];

    void KeepNamesApart(float deltaTime)
    {
        taken.Clear();
        foreach (var plate in m_HeadInfoList.Values)
        {
            if (plate.Entity?.EntityBid != EnumBID.Monster || !plate.Node.ActiveInTree) continue;
            var place = plate.Node.LocalPosition.AsVector2();
            float rise = 0;
            while (rise < mostRows * nameHeight && IsTaken(place with { Y = place.Y + rise })) rise += nameHeight;
            taken.Add(place with { Y = place.Y + rise });
            plate.Rise += Math.Clamp(rise - plate.Rise, -risePerSecond * deltaTime, risePerSecond * deltaTime);
        }
    }

    bool IsTaken(Vector2 place)
    {
        foreach (var other in taken)
            if (Math.Abs(other.X - place.X) < nameWidth && Math.Abs(other.Y - place.Y) < nameHeight) return true;
        return false;
    }
}
