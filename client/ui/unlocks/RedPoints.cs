using Engine.UI;

/// <summary>Puts a red point on a tab, row or button: its own child "redPoint", or else a new one on its upper right corner.</summary>
public static class RedPoints
{
    const string PointName = "redPoint";
    const float Inset = 6;

    /// <summary>A side tab is so much wider than it looks: room for the tip that it gets when chosen.</summary>
    const float SideTabTip = 14;

    public static void ShowRedPoint(this Component owner, bool shown)
    {
        if (owner.Node.Find(PointName) is { } point) point.Active = shown;
        else if (shown) Make(owner.Node);
    }

    /// <summary>Shows the point whenever something waits in that function.</summary>
    public static void FollowRedPoint(this Component owner, EnumSystemOpen function)
    {
        var follower = new Follower(owner, function);
        MainUIRedPointListioner.RegisterRedPoint(follower);
        owner.AtEnd(() => MainUIRedPointListioner.UnResgisterRedPoint(follower));
        owner.ShowRedPoint(MainUIRedPointListioner.GetRedPointState(function));
    }

    static void Make(Node owner)
    {
        var point = owner.AddWidget<Sprite>(PointName);
        UIAtlasManager.SetSpriteName(point, "red_point");
        point.FitToPicture();
        if (owner.Get<Widget>() is not { } widget) return;
        float tip = widget is Sprite side && side.SpriteName.StartsWith("side_tab") ? SideTabTip : 0;
        point.Node.LocalPosition = new(widget.Max - new Vector2(Inset + tip, Inset), 0);
    }

    sealed class Follower(Component owner, EnumSystemOpen function) : IRedPointable
    {
        public void RefreshRedPoint(EnumSystemOpen systemOpen, bool show)
        {
            if (systemOpen == function) owner.ShowRedPoint(show);
        }
    }
}
