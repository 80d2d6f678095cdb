/// <summary>The warning of a skill that strikes a strip ahead of its caster.</summary>
public sealed class ShowRectRange : ShowRangeBase
{
    const float aboveGround = .1f;

    /// <summary>How thick a bar is.</summary>
    float baseScale;

    Vector2 size;

    /// <summary>The bars on the left and on the right; they are long in y.</summary>
    [Setting] public Node[] slices { get; set; } = [];

    /// <summary>Carries the bars, and lays them flat.</summary>
    [Setting] public Node parent { get; set; } = null!;

    /// <summary>Between the bars: the whole strip, and what grows along it.</summary>
    [Setting] public Node floor { get; set; } = null!;
    [Setting] public Node fill { get; set; } = null!;

    public override ESkillSelectType Shape => ESkillSelectType.TargetWithRect;

    public override void Show(ShowRangeParam wish)
    {
        Init(wish.rangeData2, wish.rangeData1, wish.showTime * .001f);
        (Node.Position, Node.LocalRotation) = (wish.position + new Vector3(0, aboveGround, 0), Quaternion.Identity);
        if (wish.forward.LengthSquared() > 0) Node.Forward = wish.forward;
    }

    public void Init(float width, float height, float time)
    {
        if (baseScale == 0) baseScale = slices[0].LocalScale.X;
        size = new(width, height);
        float offset = (width - baseScale) / 2;
        (slices[0].LocalPosition, slices[1].LocalPosition) = (new(-offset, 0, 0), new(offset, 0, 0));
        slices[0].LocalScale = slices[1].LocalScale = new(baseScale, height, baseScale);
        floor.LocalScale = new(width, height, 1);
        parent.LocalPosition = new(0, 0, height / 2);
        DeleteAfter(time);
    }

    protected override void Fill(float part) =>
        (fill.LocalPosition, fill.LocalScale) = (new(0, (part - 1) * size.Y / 2, 0), new(size.X, size.Y * part, 1));
}
