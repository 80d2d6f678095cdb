using Engine.UI;
using Ranges = System.Collections.Generic.Dictionary<int, System.Collections.Generic.List<int>>;

/// <summary>A line of a wash, coloured by how good it is. A saved one has the lock that keeps it through the next wash.</summary>
public sealed class EquipWashItem : Component
{
    [Child("lock")] readonly Toggle TgLock = null!;

    EquipWashInfo? curInfo;
    bool filling;

    public int CurAttId => curInfo?.AttrId ?? 0;

    /// <summary>Setting it tells nobody.</summary>
    public bool IsLock
    {
        get => curInfo is not null && TgLock.Value;
        set
        {
            filling = true;
            TgLock.Value = value;
            filling = false;
        }
    }

    /// <param name="place">Among the lines of both sides.</param>
    public void InitCurrent(EquipWashInfo line, Ranges ranges, int place)
    {
        (curInfo, IsLock) = (line, line.IsLock == 1);
        Show(line, ranges, place);
    }

    public void InitNew(EquipWashInfo line, Ranges ranges, int place)
    {
        TgLock.Node.Active = false;
        Show(line, ranges, place);
    }

    protected override void OnWake() => TgLock.Changed += _ => onTgChange();

    void Show(EquipWashInfo line, Ranges ranges, int place) => Node.Get<ValueLine>()!.Show(
        place, CharacterHelp.GetAttributeName(line.AttrId), $"{line.AttrVal}",
        EquipModule.GetWashColorString(line.AttrId, line.AttrVal, ranges));

    void onTgChange()
    {
        if (!filling) MessageController.Instance.SendNotification(NotificationNames.EQUIP_WASH_LOCK, this, null);
    }
}
