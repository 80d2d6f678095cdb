/*
 * Shows one cumulative prize and lets it be claimed while GiftManager lists its id as claimable.
 * SetContent is run again on each refresh of the page.
 */
using Engine.UI;

/// <summary>A prize on the sign-in's bar. It glows while a click claims it.</summary>
[Control("Gift_RegisterCumulativeItem")]
public sealed class GiftRegisterCumulativeItem : Component
{
    [Child("item")] readonly GiftLevelRewardItem _item = null!;
    [Child("item/Select")] readonly Node glow = null!;
    [Child("labName")] readonly Label _labName = null!;
    [Child("objectEffect")] readonly Node _objectEffect = null!;

    public void SetContent(CumulativeRegisterPrototype row)
    {
        int id = row.PrototypeId;
        bool claimable = GiftManager.Instance.CanGetRegisterCumulateId(id);
        _labName.Text = row.Name;
        if (row.GetReward() is { } reward) _item.Show(reward, GiftManager.Instance.IsGetRegisterCumu(id));
        // Set in both cases, as are the glow and the effect, because the same item is reused:
        // after the claim, null takes the old click away.
        _item.Take = claimable ? () => GiftModule.SendMsgCGGetCumuRegisterMsg(id) : null;
        glow.Active = claimable;
        if (claimable) UIParticleController.PlaySetting(_objectEffect, (int)EnumSystemIntParam.RegisterCum);
        else UIParticleController.StopAt(_objectEffect);
    }
}
