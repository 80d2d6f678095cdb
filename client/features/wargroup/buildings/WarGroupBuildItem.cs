using Engine.UI;

/// <summary>A building in the list, with the time until its next level is finished.</summary>
public sealed class WarGroupBuildItem : Component, ICell<BuildLevelData>
{
    [Child("icon")] readonly Picture _txIcon = null!;
    [Child("name")] readonly Label _lbName = null!;
    [Child("level")] readonly Label _lbLevel = null!;
    [Child("time")] readonly Label _lbTime = null!;

    public void Show(BuildLevelData building)
    {
        _lbTime.Node.Active = building.SurplusTime > TimeManager.GetTimeStamp();
        Countdown.Begin(_lbTime, building.SurplusTime, ended: () => _lbTime.Node.Active = false);
        if (WarGroupBuildPrototype.Of(building.BuildId) is not { } row) return;
        Utilities.SetItemIcon(_txIcon, row, makePix: false);
        (_lbName.Text, _lbLevel.Text) = (row.Name, Lang.SomeLevel.With(building.Level));
    }
}
