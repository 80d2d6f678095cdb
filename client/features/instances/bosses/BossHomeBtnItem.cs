using Engine.UI;

/// <summary>A boss to choose: its head, and what keeps the player from it.</summary>
public sealed class BossHomeBtnItem : Component
{
    [Child("icon")] readonly Picture TxIcon = null!;
    [Child("name")] readonly Label LblName = null!;
    [Child("level")] readonly Label level = null!;
    [Child("desc")] readonly Label LblDesc = null!;
    [Child("high")] readonly Node GoHigh = null!;
    [Child("mask")] readonly Node GoMask = null!;
    [Child("redPoint")] readonly Node GoRedPoint = null!;

    public void Init(BossHomePrototype row, bool redPoint)
    {
        var record = BossHomeModule.Instance.GetBossHome(row.PrototypeId);
        bool isDead = row.SuitsLevel && record is not null && !BossHomeModule.IsAlive(record);
        Countdown.Stop(LblDesc);
        Utilities.SetItemIcon(TxIcon, row.HeadIcon, makePix: false);
        (LblName.Text, level.Text, GoRedPoint.Active) = (row.Npc?.Name ?? "", $"LV.{row.Npc?.Level}", redPoint);
        (TxIcon.Node.Active, GoHigh.Active, GoMask.Active) = (!isDead, isDead, isDead || !row.SuitsLevel);
        level.Node.Active = !GoMask.Active;
        LblDesc.Text = !GoMask.Active ? "" : isDead ? Lang.Boss_NotThere : Lang.Boss_WrongLevel;
        if (isDead && record!.BeginTime > TimeManager.GetTimeStamp())
            Countdown.Begin(LblDesc, record.BeginTime, TimeLeft, () => Revive(record));
    }

    static string TimeLeft(long milliseconds) => $"{Lang.Boss_NotThere}\n{Utilities.GetTimeColddownString(milliseconds)}";

    static void Revive(BossHome record)
    {
        record.KillStatus = 0;
        BossHomeModule.Instance.UpdateData(record);
    }
}
