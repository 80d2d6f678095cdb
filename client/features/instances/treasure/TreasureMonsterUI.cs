using Engine.UI;

/// <summary>
/// How long the guard of a rare treasure stays, and the way back to it. Parameters: the map's row, the spot, the seconds, and
/// the <see cref="ActionQueue"/> that walks there.
/// </summary>
public sealed class TreasureMonsterUI : BaseUI
{
    [Child("Content/item")] readonly UIItemNormalScr _item = null!;
    [Child("Content/labTime")] readonly Label _labTime = null!;
    [Child("labPosition")] readonly Label _labPosition = null!;
    [Child("Content/btnPosition")] readonly Button _btnPosition = null!;

    public override void OnLoad()
    {
        var spot = Param<Vector3>(1);
        UIItemFreshUtility.FreshUIItemWithName(_item, (int)EnumBID.Item, Param<int>(0), 0);
        _labPosition.Text = $"({(int)spot.X},{(int)spot.Z})";
        Countdown.Begin(_labTime, TimeManager.GetTimeStamp() + Param<int>(2) * TimeSpan.MillisecondsPerSecond, TimeLeft, Close);
        _btnPosition.OnClick(() => Param<ActionQueue?>(3, null)?.CallAllFun());
    }

    static string TimeLeft(long milliseconds) =>
        Lang.Treasure_GuardLeaves.With(Utilities.GetTimeString2(milliseconds / 1000));
}
