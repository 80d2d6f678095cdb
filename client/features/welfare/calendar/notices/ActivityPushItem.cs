using Engine.UI;

/// <summary>An activity's hours, and the switch of its reminder.</summary>
public sealed class ActivityPushItem : Component, ICell<ActivityPrototype>
{
    [Child("name")] readonly Label title = null!;
    [Child("cycle")] readonly Label cycle = null!;
    [Child("time")] readonly Label time = null!;
    [Child("type")] readonly Label type = null!;
    [Child("push")] readonly Toggle push = null!;

    public void Show(ActivityPrototype row)
    {
        title.Text = row.Name;
        cycle.Text = row.cycleDesc;
        time.Text = row.timeDesc;
        type.Text = row.typeDesc;
        push.Value = PlayPrefSetting.GetActivityPushState(row.PrototypeId);
        push.OnClick(() => Flip(row));
    }

    static void Flip(ActivityPrototype row)
    {
        bool on = !PlayPrefSetting.GetActivityPushState(row.PrototypeId);
        PlayPrefSetting.SetActivityPushState(row.PrototypeId, on);
        if (on) ActivityManager.RegisterPush(row);
        else ActivityManager.UnRegistPush(row.PrototypeId);
    }
}
