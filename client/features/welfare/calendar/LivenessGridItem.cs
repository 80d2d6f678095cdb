using Engine.UI;

/// <summary>An award on the liveness bar: it glows while it can be claimed, and is grey afterwards.</summary>
public sealed class LivenessGridItem : Component
{
    [Child("liveness")] readonly Label threshold = null!;
    [Child("awardItem")] readonly UIItemNormalScr slot = null!;

    public void Refresh(ActivityLivenessPrototype config)
    {
        if (config.reward is not { } reward) return;
        var state = ActivityManager.Instance.StateOf(config);
        (Node.Name, threshold.Text) = ($"{config.PrototypeId}", $"{config.Liveness}");
        var colour = state == ClaimState.Claimed ? EnumIconColor.Gray : EnumIconColor.Normal;
        UIItemFreshUtility.FreshUIPackNormalItem(slot, reward.Type, reward.ID, reward.Count, colour: colour);
        slot.SetScrMemberInfo(EItemInfoType.RedReminder, state == ClaimState.Claimable);
        slot.OnSingleClick(() => Choose(config, reward));
        slot.SetScrMemberInfo(EItemInfoType.Select, state == ClaimState.Claimable);
        int glow = SystemPrototype.GetIntParam(SystemPrototype.ActivityLivenessGetEffect);
        UIParticleController.KeepAt(slot.Node, state == ClaimState.Claimable ? glow : 0);
    }

    static void Choose(ActivityLivenessPrototype award, GameReward reward)
    {
        var state = ActivityManager.Instance.StateOf(award);
        if (state == ClaimState.Claimed) MessageTipsManager.ShowMessage(LangStringDefine.Activity_Get_LivenessAward_Tomorrow);
        if (state == ClaimState.Claimable) ActivityModule.SendGetLivenessAward(award.PrototypeId);
        else TipsManager.Instance.ShowTips(reward.Type, reward.ID, EnumItemViewType.Other);
    }
}
