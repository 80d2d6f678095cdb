/// <summary>The worn pieces that an operation can be done on, one of them chosen: the part "wornList".</summary>
public sealed class WornList : Component
{
    [Child("ScrollView")] readonly CellList svEquip = null!;

    List<long> lsEquip = [];
    long selectPid;
    Func<EquipInfo, string> note = _ => "";
    Action? chosen;
    Predicate<EquipInfo>? only;
    EnumEquipOperateUIType operation;

    /// <summary>As the server last told of it; none in an empty list, or when it was taken off.</summary>
    public EquipInfo? Selected => lsEquip.Count == 0 ? null : EquipModule.Instance.GetEquipByPid(selectPid);

    public bool ShowsRedPoints { get; set; } = true;

    /// <summary>Whether there is anything to choose.</summary>
    public bool IsEmpty => lsEquip.Count == 0;

    /// <param name="pid">The piece to choose; else it is the first.</param>
    /// <param name="noteOf">What stands below a piece's name.</param>
    /// <param name="onChosen">Called now, and when the player chooses another piece.</param>
    public void Show(EnumEquipOperateUIType type, long pid, Func<EquipInfo, string> noteOf, Action onChosen,
        Predicate<EquipInfo>? only = null)
    {
        operation = type;
        note = noteOf;
        chosen = onChosen;
        this.only = only;
        Load(pid, orFirst: true);
        if (svEquip.SelectedIndex >= 0) svEquip.ScrollTo(svEquip.SelectedIndex);
    }

    /// <summary>
    /// For when a piece may have joined or left the list, which stays where it is. The chosen one stays chosen, even when it has left: a
    /// click on a button was meant for it, not for the next.
    /// </summary>
    public void Reload()
    {
        if (chosen is not null) Load(selectPid, orFirst: IsEmpty);
    }

    void Load(long pid, bool orFirst)
    {
        lsEquip = EquipModule.Instance.GetAllEquips(operation).FindAll(only ?? (_ => true)).ConvertAll(piece => piece.Pid);
        int index = lsEquip.IndexOf(pid);
        if (index < 0 && orFirst) (index, pid) = (0, lsEquip.FirstOrDefault());
        selectPid = pid;
        Refresh();
        svEquip.Select(index);
        chosen!();
    }

    /// <summary>Shows the same rows as their pieces are now.</summary>
    public void Refresh() => svEquip.Show<EquipStrengthenItem, long>(lsEquip, Fill, cellItem_Click);

    protected override void OnWake()
    {
        this.Listen(NotificationNames.EQUIP_REFRESH_RED_POINT, handleRefreshRedPoint);
        this.Listen(NotificationNames.EQUIP_REFRESH, handleRefresh);
    }

    /// <summary>He wears something else, or is back after his line broke and may have missed an answer.</summary>
    void handleRefresh()
    {
        if (Running) Reload();
    }

    /// <summary>It follows every change of a piece, so the rows' texts are brought up to date too.</summary>
    void handleRefreshRedPoint()
    {
        if (Running) Refresh();
    }

    void Fill(EquipStrengthenItem row, long pid)
    {
        if (EquipModule.Instance.GetEquipByPid(pid) is not { } piece) return;
        row.Init(piece, note(piece), withStars: operation == EnumEquipOperateUIType.Refine);
        bool tooLow = operation == EnumEquipOperateUIType.Advance && EquipAdvanceUI.CheckLevel(piece.Sid);
        row.ShowRedPoint(ShowsRedPoints && !tooLow && EquipModule.Instance.CanOperate(operation, pid));
    }

    void cellItem_Click(long pid)
    {
        if (pid == selectPid) return;
        selectPid = pid;
        chosen?.Invoke();
    }
}
