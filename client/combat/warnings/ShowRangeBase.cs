/// <summary>A warning on the ground. It fills up until the blow falls, and then goes back to its pool.</summary>
public abstract class ShowRangeBase : Component
{
    float shown, lasts;

    public abstract ESkillSelectType Shape { get; }

    /// <summary>Whose blow will fall there: none if he has fallen himself.</summary>
    internal BaseEntity? Caster { get; set; }

    /// <summary>Takes the size and the place that were asked for.</summary>
    public abstract void Show(ShowRangeParam wish);

    public void Delete()
    {
        (lasts, Caster) = (0, null);
        ResourcesManager.Instance.Delete(Node);
    }

    protected void DeleteAfter(float seconds)
    {
        (shown, lasts) = (0, Math.Max(seconds, float.Epsilon));
        Fill(0);
    }

    /// <param name="part">Of the time, from 0 to 1.</param>
    protected abstract void Fill(float part);

    protected override void OnStep()
    {
        if (lasts == 0) return;
        shown += Clock.Delta;
        if (shown >= lasts || Caster is { IsDeath: true }) Delete();
        else Fill(shown / lasts);
    }
}
