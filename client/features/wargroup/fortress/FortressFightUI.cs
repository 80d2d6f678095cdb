using Engine.UI;

/// <summary>
/// How a siege stands: the health of the fort's heart, and what each war group has done to it. It takes turns with the main screen's
/// top menu, in whose place it stands.
/// </summary>
public sealed class FortressFightUI : BaseUI
{
    [Child("board")] readonly Node board = null!;
    [Child("current/hp")] readonly Label health = null!;
    [Child("current/pb")] readonly ProgressBar bar = null!;
    [Child("attack")] readonly Node attack = null!;
    [Child("defense")] readonly Node defense = null!;
    [Child("ourAttack")] readonly Label ourAttack = null!;
    [Child("ourPeople")] readonly Label ourPeople = null!;
    [Child("defenseWarGroup")] readonly Label holder = null!;
    [Child("attack/{0}")] readonly FortressFightItem[] attackList = null!;
    [Child("defense/{0}")] readonly FortressFightItem[] defenseList = null!;
    [Child("exit")] readonly Button exit = null!;

    public override void OnLoad()
    {
        MessageController.Instance.SendNotification(NotificationNames.MAIN_TOP_MENU_STATE, this, true);
        this.Listen(NotificationNames.MAIN_TOP_MENU_STATECHANGE, menu => board.Active = menu.Content is true);
        exit.OnClick(FortressModule.SendExitWar);
        RefreshUI(Param<GCPushHeartHurtMsg>(0));
    }

    public void RefreshUI(GCPushHeartHurtMsg data)
    {
        if (health is null) return;     // it is still loading; the next second brings another
        (health.Text, bar.Value) = ($"{data.NowHp}/{data.MaxHp}", data.MaxHp > 0 ? (float)data.NowHp / data.MaxHp : 0);
        bool defends = FortressModule.IsOwnGroup(data.MasterId);
        (defense.Active, attack.Active) = (defends, !defends);
        var own = data.hurtInfoList.FirstOrDefault(group => FortressModule.IsOwnGroup(group.WarGroupId));
        (ourPeople.Text, ourAttack.Text) = ($"{own?.MemberNum ?? 0}", $"{own?.Hurt ?? 0}");
        holder.Text = data.HasMasterName ? data.MasterName : Lang.Garrison;
        var others = data.hurtInfoList.Where(group => defends || group != own);
        foreach (var (place, row) in (defends ? defenseList : attackList).Index()) row.Refresh(others.ElementAtOrDefault(place));
    }
}
