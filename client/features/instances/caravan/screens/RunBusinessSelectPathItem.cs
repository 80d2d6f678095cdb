using Engine.UI;

/// <summary>A leg that the captain may choose: its name, where it leads and what it pays.</summary>
public sealed class RunBusinessSelectPathItem : Component
{
    [Child("labName")] readonly Label _labName = null!;
    [Child("labGoal")] readonly Label goal = null!;

    public void SetContent(RunBusinessPathProtytype leg, int defaultId)
    {
        _labName.Text = leg.PrototypeId == defaultId ? Lang.RunBusiness_Recommended.With(leg.pathDes) : leg.pathDes;
        goal.Text = Lang.Caravan_LegPays.With((leg.Next ?? leg).pathDes, MathF.Round(leg.pathPrice * 100));
    }
}
