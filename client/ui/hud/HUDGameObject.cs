/// <summary>
/// Moves widgets as <see cref="HUDText"/> moves texts: it stacks, scales and fades them, and destroys each when its time is
/// over.
/// </summary>
public sealed class HUDGameObject : Component
{
    /// <summary>Oldest first.</summary>
    readonly List<HUDGameObjectDataBase> mList = [];
    double lastStep;

    /// <summary>Nothing shows meanwhile, and nothing's time passes.</summary>
    public bool Waits { get; set; }

    public IReadOnlyList<HUDGameObjectDataBase> Widgets => mList;

    /// <summary>They begin here, instead of having their middle here.</summary>
    [Setting] public bool IsFlushLeft { get; set; }

    /// <summary>How far they may stand side by side from here to the right; with 0 they stand one above the other.</summary>
    public float RowLength { get; set; }

    bool IsRow => RowLength > 0;

    /// <summary>When there are too many now, the oldest goes. A row takes as many as fit.</summary>
    public void Add(EnumHUDType type, EnumHUDTarget target, HUDGameObjectDataBase obj)
    {
        var look = HUDTextData.Shared.GetCurrentParam(type, target);
        obj.SetHUDTextParam(look);
        mList.Add(obj);
        if (!IsRow && look.maxCount > 0 && mList.Count > look.maxCount) DeleteFinish(mList[0]);
        PlayTweenList(Clock.RealTime);
    }

    /// <summary>What it shows goes on in another place.</summary>
    public void HandOver(HUDGameObject other)
    {
        if (mList.Count == 0) return;
        foreach (var obj in mList)
        {
            if (obj.tweenObject != null) obj.tweenObject!.SetParent(other.Node, keepWorld: false);
            obj.aside = 0;
            other.mList.Insert(other.mList.FindLastIndex(shown => shown.time <= obj.time) + 1, obj);
        }
        mList.Clear();
        other.PlayTweenList(Clock.RealTime);
    }

    public void DeleteFinish(HUDGameObjectDataBase obj)
    {
        mList.Remove(obj);
        obj.Release();
    }

    protected override void OnEnabled() => lastStep = Clock.RealTime;

    protected override void OnStep()
    {
        double now = Clock.RealTime;
        if (Waits) foreach (var obj in mList) obj.Wait(now - Math.Max(lastStep, obj.time));
        else PlayTweenList(now);
        lastStep = now;
    }

    protected override void OnDisabled()
    {
        foreach (var obj in mList) ObjectCommon.SetObjActive(obj.tweenObject, false);
    }

    void PlayTweenList(double now)
    {
        if (IsRow) LineUp();
        var stack = new HUDStack();
        for (int i = mList.Count - 1; i >= 0; i--)
        {
            var (obj, look) = (mList[i], mList[i].HudParam);
            float time = (float)(now - obj.time), scale = look.ScaleAt(time);
            if (time > obj.totalEnd || obj.tweenObject == null)
            {
                DeleteFinish(obj);
                continue;
            }
            var place = stack.Next(look, time, new Vector2(obj.width, obj.height) * scale, IsRow ? EnumHUDOverlay.None : look.Overlay);
            place.X = IsRow ? obj.left : place.X + obj.aside;
            obj.SetPosition(IsFlushLeft ? place with { X = place.X + obj.width / 2 } : place);
            obj.SetScale(scale);
            obj.SetAlpha(look.AlphaCurve.At(time));
        }
    }

    /// <summary>Each begins where the one before it ends, and stays there while it is read, as long as there is room.</summary>
    void LineUp()
    {
        if (End(isTight: false) <= RowLength) return;
        while (End(isTight: true) > RowLength && mList.Count > 1) DeleteFinish(mList[0]);

        float End(bool isTight)
        {
            float end = 0;
            foreach (var obj in mList)
            {
                obj.left = isTight ? end : Math.Max(obj.left, end);
                end = obj.left + obj.width;
            }
            return end;
        }
    }
}
