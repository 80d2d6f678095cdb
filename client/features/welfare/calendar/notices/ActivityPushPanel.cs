/// <summary>The reminders: a switch for each timed activity.</summary>
public sealed class ActivityPushPanel : WindowUI
{
    [Child("listview")] readonly CellList list = null!;

    public override void OnLoad() => list.Show(ActivityPrototype.All.Where(row => row.isPush));
}
