using Engine.UI;

/// <summary>Turns the scroll view on its node into a pager: one drag or notch of the wheel turns one page at most.</summary>
public sealed class PageScrollView : Component
{
    const float SpringStrength = 8;

    /// <summary>The way from page to page.</summary>
    [Setting] public float pageWidth;
    [Setting] public int pageNums;

    /// <summary>How long a drag turns the page.</summary>
    [Setting] public int effortsFlip;

    ScrollView? mScrollView;
    float nowLocation;          // where the drag began
    bool isDrag;                // this drag has turned its page
    bool isHorizontal = true;

    /// <summary>Told the page after every <see cref="MovePage"/>.</summary>
    public Action<int>? EventPageChange { get; set; }

    public int pageIndex { get; private set; }

    /// <summary>The content is on its way to a page.</summary>
    public bool isSpringMove { get; private set; }

    public void Initial(float pWidth, int sumNum, int effort) => (pageWidth, pageNums, effortsFlip) = (pWidth, sumNum, effort);

    public void MovePage(int page)
    {
        pageIndex = Math.Max(0, Math.Min(page, pageNums - 1));
        float way = pageWidth * pageIndex;
        LogCtrl.Debug($"page index={pageIndex} Value  {way}");
        Spring(isHorizontal ? new(-way, 0, 0) : new(0, way, 0));
        EventPageChange?.Invoke(pageIndex);
    }

    protected override void OnWake()
    {
        mScrollView = Node.Get<ScrollView>();
        if (mScrollView is null) return;
        mScrollView.DragStarted = BeginDrag;
        mScrollView.MomentumMoved = OnMomentum;
        mScrollView.Stopped = BeginDrag;
        mScrollView.Wheeled = OnWheel;
        isHorizontal = mScrollView.Movement == Movement.Horizontal;
        BeginDrag();
    }

    void BeginDrag() => (isDrag, nowLocation) = (false, Location);

    float Location => isHorizontal ? Node.LocalPosition.X : Node.LocalPosition.Y;

    void OnMomentum()
    {
        if (isDrag) return;
        float way = nowLocation - Location;
        if (isHorizontal)
        {
            if (MathF.Abs(way) > effortsFlip) MovePage(pageIndex + (way > 0 ? 1 : -1));
        }
        else if (MathF.Abs(way) >= effortsFlip) StepDown(way > 0 ? -1 : 1);
    }

    void OnWheel(float notches)
    {
        if (Node.Get<SpringMove>() is { Moving: true }) return;
        int pages = notches > 0 ? -1 : 1;
        if (isHorizontal) MovePage(pageIndex + pages);
        else StepDown(pages);
    }

    /// <summary>Columns count their pages from 1.</summary>
    void StepDown(int pages)
    {
        if (pages < 0 ? pageIndex < 2 : pageIndex >= pageNums) return;
        isDrag = true;
        var spring = Node.Need<SpringMove>();
        var target = spring.Target + new Vector3(0, pageWidth * pages, 0);
        if (target.Y < 0 || target.Y > pageWidth * (pageNums - 1)) return;
        pageIndex = (int)(target.Y / pageWidth) + 1;
        Spring(target);
    }

    void Spring(Vector3 target)
    {
        (isDrag, isSpringMove) = (true, true);
        SpringMove.Begin(Node, target, SpringStrength).Finished = () => isSpringMove = false;
    }
}
