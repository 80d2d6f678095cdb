using Engine.UI;

/// <summary>An announced activity, counting down to its start or its end.</summary>
public sealed class ActivityRemainItem : Component, ICell<ActivityNotifyData>
{
    [Child("face")] readonly ActivityFace face = null!;
    [Child("desc")] readonly Label description = null!;
    [Child("openTime")] readonly Label time = null!;
    [Child("gotoBtn")] readonly Button go = null!;
    [Child("isHere")] readonly Node here = null!;
    [Child("cancleBtn")] readonly Button cancel = null!;

    ActivityNotifyData? entry;
    long shownSecond;

    public void Show(ActivityNotifyData data)
    {
        entry = data;
        face.Node.Active = data.prototype is not null;
        description.Text = data.prototype?.remainOpenDesc ?? "";
        if (data.prototype is { } row) face.Show(row);
        go.OnClick(() => ActivityManager.GotoActivity(data.prototype, EnumUIType.ActivityRemainPanel));
        cancel.OnClick(() => ActivityQueue.For(data.prototype)?.Leave());
        ShowTime(data);
    }

    protected override void OnStep()
    {
        if (entry is not null && shownSecond != TimeManager.Instance.GetUnix()) ShowTime(entry);
    }

    void ShowTime(ActivityNotifyData data)
    {
        shownSecond = TimeManager.Instance.GetUnix();
        bool waits = ActivityQueue.For(data.prototype) is not null;
        time.Text = data.prototype is null ? "" : data.GetShowTimeStr();
        bool mayGo = !waits && data.IsOpen() && data.prototype is { LeadsSomewhere: true };
        here.Active = mayGo && data.prototype is { IsHere: true, hunt: 0 };
        go.Node.Active = mayGo && !here.Active;       // in a hunt's own place it leads to the next foes
        cancel.Node.Active = waits;
    }
}
