using Engine.UI;

/// <summary>The page of the level gifts.</summary>
[Control("Gift_NodeLevel")]
public sealed class GiftNodeLevel() : WelfarePage(NotificationNames.GIFT_LEVEL_REFRESH, NotificationNames.PLAYER_ATTRIBUTE_LEVEL_CHANGE)
{
    [Child("viewContent/table")] readonly Table table = null!;

    protected override void Refresh()
    {
        if (EntityManager.User is not { professionData.race: var race } user) return;
        table.Show(GiftManager.GetMapLevel().Values.Select(gift => new Claim(
            gift.Name, gift.GetReward(user.profession, (int)race), GiftManager.StateOf(gift),
            () => GiftModule.SendMsgCGGetLevelGiftMsg(gift.PrototypeId))
        {
            Note = Lang.SomeLevel.With(gift.param),
        }));
    }
}
