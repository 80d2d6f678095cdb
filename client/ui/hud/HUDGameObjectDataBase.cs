using Engine.UI;

/// <summary>A widget on its way through a <see cref="HUDGameObject"/>.</summary>
public class HUDGameObjectDataBase
{
    public Node? tweenObject { get; private set; }
    public MessageTipsMiddleItem? itemData { get; private set; }

    /// <summary>What whoever made the widget wants to remember.</summary>
    public object? param { get; private set; }

    public float height { get; private set; }
    public float width { get; set; }

    /// <summary>Where it begins in a row.</summary>
    public float left { get; set; }

    /// <summary>How far it stands beside the others where there is no row.</summary>
    public float aside { get; set; }

    public HUDTextParam HudParam { get; private set; } = null!;

    /// <summary>When it began, in real seconds since the start.</summary>
    public double time { get; private set; }

    public float totalEnd { get; private set; }

    public virtual void Initial(MessageTipsMiddleItem item, float height, object? par)
    {
        itemData = item;
        tweenObject = item.Node;
        this.height = height;
        param = par;
    }

    /// <summary>Begins, in the look that it gets.</summary>
    public void SetHUDTextParam(HUDTextParam look)
    {
        (HudParam, time, totalEnd) = (look, Clock.RealTime, look.End);
        if (tweenObject == null) return;
        foreach (var label in tweenObject!.GetAllBelow<Label>()) label.FontSize = look.fontSize;
        if (itemData == null) return;
        itemData!.AddChildFinish();
        width = itemData.GetSize().X;
    }

    public void Wait(double seconds)
    {
        time += seconds;
        SetAlpha(0);
    }

    public virtual void SetPosition(Vector2 pos) => tweenObject!.LocalPosition = new(pos, 0);
    public virtual void SetScale(float scale) => tweenObject!.LocalScale = new(scale, scale, 1);
    public virtual void SetAlpha(float alpha) { }

    public virtual void Release()
    {
        if (tweenObject != null) tweenObject!.DestroyNow();
    }
}

/// <summary>One that fades, too.</summary>
public sealed class HUDUIWidgetData : HUDGameObjectDataBase
{
    Widget? _widget;

    public override void SetAlpha(float alpha) => (_widget ??= tweenObject!.Need<Widget>()).Alpha = alpha;
}
