/// <summary>The warning of a skill that strikes a circle.</summary>
public sealed class ShowCircleRange : ShowRangeBase
{
    const float aboveGround = .3f;

    /// <summary>A disc, one metre across.</summary>
    [Setting] public Node slice { get; set; } = null!;

    /// <summary>Another inside it, which grows.</summary>
    [Setting] public Node fill { get; set; } = null!;

    public override ESkillSelectType Shape => ESkillSelectType.TargetWithCircle;

    public override void Show(ShowRangeParam wish)
    {
        Init(wish.rangeData1, wish.showTime * .001f);
        Node.SetParent(wish.target != null ? wish.target : null, keepWorld: false);

        // A large monster's circle is no larger for that.
        var scale = Vector3.One / (Node.Parent?.Scale ?? Vector3.One);
        Node.Place(wish.position + new Vector3(0, aboveGround, 0), Quaternion.Identity, scale);
    }

    public void Init(float radius, float time)
    {
        slice.LocalScale = new(2 * radius);
        DeleteAfter(time);
    }

    protected override void Fill(float part) => fill.LocalScale = new(part);
}
