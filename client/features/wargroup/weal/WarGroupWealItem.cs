/*
 * Fills one row of the weal page and carries out what its button promises. Show chooses the
 * description, the buttons and their handlers by the row's type; a click first passes the check of
 * the needed function and then claims money, opens a shop, travels to an NPC, asks for the red
 * packets or signs in. Reward, merit and sign state are read from WarGroupManager when the row is
 * shown, so it must be shown again after they change.
 */
using Engine.UI;

/// <summary>One good of being in a war group, with the button that leads to it.</summary>
public sealed class WarGroupWealItem : Component, ICell<WarGroupWealPrototype>
{
    public enum EWealButtonType { None, GetAward, OpenShop, GoNpc, RedPacket, Sign }

    const int baseMoney = 3021, meritFactor = 3022, meritDivisor = 3023;        // settings
    /// <summary>
    /// Used twice in Travel: handed to the transfer, and as the limit for how far from the goal an
    /// NPC may stand to be spoken to.
    /// </summary>
    const float stopDistance = 2;

    [Child("icon")] readonly Picture icon = null!;
    [Child("title")] readonly Label title = null!;
    [Child("desc")] readonly Label desc = null!;
    [Child("functionBtn")] readonly Button functionBtn = null!;
    [Child("functionBtn/name")] readonly Label caption = null!;
    [Child("functionBtn/redPoint")] readonly Node redPoint = null!;
    [Child("modifyBtn")] readonly Button modifyBtn = null!;

    static WarGroupManager Group => WarGroupManager.Instance;

    /// <summary>What waits to be claimed, else what this week's merit will bring.</summary>
    public static int GetRewardMoney()
    {
        if (Group.rewardMoney > 0) return Group.rewardMoney;
        // Without merit there is nothing at all, not even the base sum that the formula below
        // would give for a share of 0.
        if (Group.weekContribute < 1) return 0;
        // Merit raises the base sum. If the factor were 0.5, the merit 50 and the divisor 100, the
        // share would be 0.25, and a base of 1000 would bring 1250. The float factor stands first,
        // so the division keeps its fraction; only the final cast cuts it off.
        float share = SystemPrototype.GetFloatParam(meritFactor) * Group.weekContribute / SystemPrototype.GetIntParam(meritDivisor);
        return (int)((share + 1) * SystemPrototype.GetIntParam(baseMoney));
    }

    public void Show(WarGroupWealPrototype config)
    {
        Utilities.SetItemIcon(icon, config, makePix: false);
        (title.Text, caption.Text) = (config.Name, config.btnName);
        // The guarded GetAward case must stand before the plain one: below 1 there is nothing to
        // claim and the forecast is shown, otherwise the waiting sum is put into the row's own
        // description.
        desc.Text = config.type switch
        {
            EWealButtonType.Sign => Markup.Literal(WarGroupSignUI.SignText),
            EWealButtonType.GetAward when Group.rewardMoney < 1 => Lang.DividendToCome.With(GetRewardMoney()),
            EWealButtonType.GetAward => Utilities.FormatFailReturnOrigin(config.Desc, [$"{Group.rewardMoney}"]),
            _ => config.Desc,
        };
        RefresFunctionBtn(config);
        modifyBtn.Node.Active = config.type == EWealButtonType.Sign;
        modifyBtn.OnClick(OnModifyButtonClick);
    }

    /// <summary>What can be had once shows its button, with a red point, only while it is due.</summary>
    void RefresFunctionBtn(WarGroupWealPrototype config)
    {
        // Null means that the row is never used up: its button stays, without a red point. True
        // shows both, false hides both.
        bool? isDue = config.type switch
        {
            EWealButtonType.Sign => !Group.signState,
            EWealButtonType.GetAward => Group.rewardMoney > 0,
            _ => null,
        };
        (functionBtn.Node.Active, redPoint.Active) = (isDue != false, isDue == true);
        functionBtn.OnClick(() => OnFunctionButtonClick(config));
    }

    static void OnModifyButtonClick() => Screens.OpenMutexUI(EnumUIType.WarGroupSignUI);

    static void OnFunctionButtonClick(WarGroupWealPrototype config)
    {
        if (config.sysOpenId > 0 && !SystemOpenLimitManager.Instance.IsOpen((EnumSystemOpen)config.sysOpenId, sendMsg: true)) return;
        switch (config.type)
        {
            // The reward is read again at the click; if it is gone by then, no case matches and
            // nothing is sent.
            case EWealButtonType.GetAward when Group.rewardMoney > 0:
                WarGroupModule.SendGetAwardMoneyRequest();
                break;
            // The pattern takes exactly two parts, so "3,7" would open the shop with "3" and "7";
            // with more or fewer parts the click does nothing.
            case EWealButtonType.OpenShop when config.param.Split(XmlUtil.Commas) is [var shops, var first]:
                Screens.OpenMutexUI(EnumUIType.ShopUI, [shops, first]);
                break;
            case EWealButtonType.GoNpc:
                Travel(config.param);
                break;
            case EWealButtonType.RedPacket:
                RedPacketModule.SendViewRedPacketList();
                break;
            case EWealButtonType.Sign:
                WarGroupModule.SendWarGroupSignMsg(WarGroupSignUI.SignText);
                break;
        }
    }

    /// <summary>Travels to whoever stands there, and speaks to him.</summary>
    static void Travel(string goal)
    {
        var place = new ScenePos();
        place.Parse(goal);
        // Speak is only handed over here as the transfer's callback; the windows are closed
        // without waiting for it.
        MapTransferManager.TransferMapNone(place.SceneId, place.Pos, _ => Speak(), stopDistance);
        Group.HideWarGroupUI();
        Screens.CloseAllMutexUI();      // the calendar may have led to his group

        void Speak()
        {
            // The search and the distance both start from the goal, not from the player. An NPC
            // 1.9 away is selected, one at 2 or more is not, and then nobody is.
            var npc = EntityManager.Instance.GetNearestEntity(place.Pos, static entity => entity is NPCEntity { CanInteraction: true });
            if (npc is not null && InteractManager.GetDistance(npc.position, place.Pos) < stopDistance)
                TargetManager.Instance.SelectTarget(npc);
        }
    }
}
