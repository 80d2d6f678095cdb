using Engine.UI;
using static LangStringDefine;

/// <summary>A fort: who holds it, who wants it, what it brings, and the way to sign up for it.</summary>
public sealed class FortressInfoUI : WindowUI
{
    [Child("fortName")] readonly Label fortName = null!;
    [Child("joinNum")] readonly Label joinNum = null!;
    [Child("wargroupName")] readonly Label holder = null!;
    [Child("tips")] readonly Label tips = null!;
    [Child("money")] readonly Label price = null!;
    [Child("gd")] readonly Grid rewards = null!;
    [Child("sv")] readonly CellList joinList = null!;
    [Child("join")] readonly Button join = null!;
    [Child("cancel")] readonly Button cancel = null!;
    [Child("whoSigns")] readonly Label whoSigns = null!;
    [Child("rules")] readonly Button rules = null!;

    GCFortWarInfoResult? shown;
    bool wasTimeToSignUp;

    static FortressModule Module => FortressModule.Instance;
    static bool IsTimeToSignUp => ActivityPrototype.Of(EnumActivityType.Fortress)?.IsUnderWay() == true;

    int FortId => shown?.FortWarId ?? 0;

    public override void OnLoad()
    {
        join.OnClick(Join);
        cancel.OnClick(() => Question.Ask(WithdrawFromSiege, FortressModule.SendCancelSignUp));
        rules.OnClick(() => Screens.OpenMutexUI(EnumUIType.FortressDescUI));
        this.Listen(NotificationNames.MAP_REFRESH_FORT, OnNews);        // also of his seat
        this.Listen(NotificationNames.MAP_REFRESH_WORLD, OnNews);
        Refresh(shown ?? Param<GCFortWarInfoResult>(0));
        this.Listen(NotificationNames.GAMETIMECOUNT_ONESECOND, () =>
        {
            if (wasTimeToSignUp != IsTimeToSignUp) Refresh(shown!);
        });
    }

    public void Refresh(GCFortWarInfoResult info)
    {
        shown = info;
        if (fortName is null) return;       // it is still loading, and refreshes itself then
        bool isEarlyInWeek = TimeManager.Instance.CurrentTimeWithTimezone.DayOfWeek is >= DayOfWeek.Monday and <= DayOfWeek.Thursday;
        tips.Text = Lang.FortressPublishTips.With(GetString(isEarlyInWeek ? Thursday : Sunday));
        holder.Text = info.HasMasterName ? info.MasterName : Lang.Garrison;
        joinNum.Text = $"{info.joinWarGroupList.Count + info.signUpWarGroupList.Count}";
        joinList.Show(info.joinWarGroupList.Concat(info.signUpWarGroupList),
            (FortressJoinItem row, SignUpWarGroup group) => row.Init(group, fights: info.joinWarGroupList.Contains(group)));

        wasTimeToSignUp = IsTimeToSignUp;
        bool isOpen = wasTimeToSignUp && !FortressModule.IsOwnGroup(info.MasterUid), mayAct = isOpen && FortressModule.UserCommands;
        (join.Node.Active, cancel.Node.Active) = (mayAct && Module.SignId != FortId, mayAct && Module.SignId == FortId);
        whoSigns.Node.Active = isOpen && !mayAct && Module.SignId == 0;
        whoSigns.Text = EntityManager.User is { warGroupId: > 0 } ? Lang.LeadersSignUp : GetString(SignUpNeedsWarGroup);
        if (FortressPrototype.Of(FortId) is not { } fort)
        {
            LogCtrl.Error("找不到 要塞战信息表 FortWarId:" + FortId);
            return;
        }
        fortName.Text = fort.Name;
        UIUtility.SetLabelText(price, $"{fort.SignMoney}", WarGroupManager.Instance.money >= fort.SignMoney);
        rewards.Show(GameReward.ConvertRewards(fort.winReward));
    }

    void OnNews()
    {
        if (shown is null) return;
        bool isListed = shown.signUpWarGroupList.Any(group => FortressModule.IsOwnGroup(group.Uid));
        long holderId = Module.GetCityWarGroupInfo(FortId)?.WarGroupId ?? 0;
        if (isListed != (Module.SignId == FortId) || holderId != shown.MasterUid) FortressModule.SendGetFortInfo(FortId);
        else Refresh(shown);
    }

    void Join()
    {
        int fortId = FortId;
        if (!IsTimeToSignUp) MessageTipsManager.ShowMessage(NotTimeToSignUp);
        else if (EntityManager.User is not { warGroupId: > 0 }) MessageTipsManager.ShowMessage(SignUpNeedsWarGroup);
        else if (!FortressModule.UserCommands) MessageTipsManager.ShowMessage(SignUpNeedsRight);
        else if (Module.SignId != 0 && Module.SignId != fortId) MessageTipsManager.ShowMessage(SignedUpElsewhere);
        else if (FortressPrototype.Of(fortId) is { } fort && Module.HoldsTooManyFor(fort))
            Screens.OpenMutexUI(EnumUIType.FortCancelTakeUI, [fortId]);
        else Question.Ask(ConfirmSignUp, () => FortressModule.SendSignUp(fortId));
    }
}
