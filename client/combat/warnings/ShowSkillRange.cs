/// <summary>Marks on the ground where a skill that is being charged will strike.</summary>
public sealed class ShowSkillRange : Singleton<ShowSkillRange>
{
    // The settings that name the four effects.
    const int sysMonsterCircel = 740, sysMonsterCube = 741, sysUserCircle = 742, sysUserCube = 743;

    /// <summary>Those whose shapes are still loading.</summary>
    readonly List<ShowRangeParam> waiting = [];

    /// <param name="target">What a circle follows; none for a fixed place.</param>
    /// <param name="rangeData1">A circle's radius, or a strip's length</param>
    /// <param name="rangeData2">and width.</param>
    /// <param name="showTime">Milliseconds.</param>
    /// <param name="caster">With whom the warning falls.</param>
    public void ShowRange(
        bool isUser, ESkillSelectType type, Node? target, float rangeData1, float rangeData2, float showTime,
        Vector3 position, Vector3 forward, BaseEntity? caster = null)
    {
        int setting;
        if (type == ESkillSelectType.TargetWithCircle) setting = isUser ? sysUserCircle : sysMonsterCircel;
        else if (type == ESkillSelectType.TargetWithRect) setting = isUser ? sysUserCube : sysMonsterCube;
        else return;
        if (ParticelPrototype.Of(SystemPrototype.GetIntParam(setting)) is not { } row) return;

        var wish = new ShowRangeParam(type, target, rangeData1, rangeData2, showTime, position, forward, caster);
        double asked = Clock.Time;
        waiting.Add(wish);
        string asset = FilePathHelper.GetFileNameWithoutExtension(row.Name);
        ResourcesManager.Instance.LoadAsync(
            row.AssetBundleName, asset, (_, loaded) => OnLoaded(wish, asked, loaded as Node), this,
            isInstance: true, isInPool: true, warmUpCount: 1);
    }

    /// <summary>Also at each change of scene: what was asked for in the last one no longer shows.</summary>
    public override void On_Destroy() => waiting.Clear();

    void OnLoaded(ShowRangeParam wish, double asked, Node? shape)
    {
        bool wanted = waiting.Remove(wish);
        if (shape is null) return;

        // The blow doesn't wait for the shape to load.
        if (wanted && shape.Get<ShowRangeBase>() is { } range && range.Shape == wish.type)
        {
            range.Caster = wish.caster;
            range.Show(wish with { showTime = wish.showTime - (float)(Clock.Time - asked) * 1000 });
        }
        else ResourcesManager.Instance.Delete(shape);
    }
}
