using Engine.UI;

/// <summary>A saved line of a wash, with the lock that keeps it through the next one.</summary>
public sealed class EquipWashItem : Component
{
    [Child("lock")] readonly Toggle TgLock = null!;

    bool filling;

    public int CurAttId { get; private set; }

    /// <summary>Setting it tells nobody.</summary>
    public bool IsLock
    {
        get => TgLock.Value;
        set
        {
            filling = true;
            TgLock.Value = value;
            filling = false;
        }
    }

    public void InitCurrent(EquipWashInfo line) => (CurAttId, IsLock) = (line.AttrId, line.IsLock == 1);

    protected override void OnWake() => TgLock.Changed += _ =>
    {
        if (!filling) MessageController.Instance.SendNotification(NotificationNames.EQUIP_WASH_LOCK, this, null);
    };
}
