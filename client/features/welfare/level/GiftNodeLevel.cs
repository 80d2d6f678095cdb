using Engine.UI;

/// <summary>The page of the level gifts.</summary>
[Control("Gift_NodeLevel")]
public sealed class GiftNodeLevel : CustomUIBase
{
    [Child("viewContent/table")] readonly Table table = null!;

    public override void OnAwake()
    {
        this.Listen(NotificationNames.GIFT_LEVEL_REFRESH, Refresh);
        this.Listen(NotificationNames.PLAYER_ATTRIBUTE_LEVEL_CHANGE, Refresh);
    }

    public override void OnEnableUI() => Refresh();

    public override void OnDisableUI() => GiftManager.HideTipsGameReward();

    void Refresh()
    {
        if (!Node.ActiveInTree || EntityManager.User is not { professionData.race: var race } user) return;
        table.Show(GiftManager.GetMapLevel().Values.Select(gift => new Claim(
            gift.Name, gift.GetReward(user.profession, (int)race), GiftManager.StateOf(gift),
            () => GiftModule.SendMsgCGGetLevelGiftMsg(gift.PrototypeId))
        {
            Note = LangStringDefine.GetString(LangStringDefine.SomeLevel, gift.param),
        }));
    }
}
