/// <summary>The first recharge and the novice gift: their states, their buttons on the main screen, and their windows.</summary>
public sealed partial class ShopModule
{
    /// <summary>
    /// Both offers use these states, but Paid means different things for them: the first recharge
    /// can then be claimed, while the novice gift is finished and its button closes.
    /// </summary>
    public const int NotPaid = 0, Paid = 1, Claimed = 2;

    public int FirstChargeId { get; private set; }
    public int FirstChargeStatus { get; private set; }
    public int MustBagId { get; private set; }
    public int MustBagStatus { get; private set; }

    /// <summary>
    /// Null while there is no such window, so the handlers call it with a question mark.
    /// </summary>
    static FirstChargeUI? FirstChargePanel => Screens.GetUI<FirstChargeUI>(EnumUIType.FirstChargeUI);

    public static void SendClaimFirstCharge(int id) => Send(new CGGetFirstChargeMsg { ChargeId = id });

    void handleGCFirstChargeInfo(GCFirstChargeInfo push)
    {
        (FirstChargeId, FirstChargeStatus) = (push.ChargeId, push.State);
        LogCtrl.Debug($"首充ID：{FirstChargeId} 状态：{FirstChargeStatus}");
        FirstChargePanel?.Refresh();
        // The button opens with each push, but its red point shows only while a prize waits to be
        // claimed.
        OpenButton(EnumSystemOpen.FirstPayButton, redPoint: FirstChargeStatus == Paid);
    }

    void handleGCGetFirstChargeResult(GCGetFirstChargeResult reply)
    {
        // A failed claim or one for another id changes nothing. After a success the id is 0, so a
        // repeated reply for the old id is dropped here too.
        if (reply.Result == 0 || reply.ChargeId != FirstChargeId) return;
        (FirstChargeId, FirstChargeStatus) = (0, 0);
        SystemOpenLimitManager.Instance.Close((int)EnumSystemOpen.FirstPayButton);
        FirstChargePanel?.RefreshAlreadyCharge();
    }

    void handleGCMustBagInfo(GCMustBagInfo push)
    {
        (MustBagId, MustBagStatus) = (push.TemplateId, push.State);
        LogCtrl.Debug($"GCMustBagInfo  新手礼包ID：{MustBagId} 状态：{MustBagStatus}");
        var panel = Screens.GetUI<NoviceGiftUI>(EnumUIType.NoviceGiftUI);
        if (MustBagStatus == Paid)
        {
            // A paid gift has nothing left to offer, so the button and an open window both go.
            SystemOpenLimitManager.Instance.Close((int)EnumSystemOpen.NoviceGiftUI);
            panel?.Close();
            return;
        }
        // An open window is redrawn. Otherwise an unpaid gift is announced, with its condition
        // passed as a function that reads the state when it is called, since the gift may be paid
        // or replaced by then.
        if (panel != null) panel.Refresh();
        else if (MustBagStatus == NotPaid)
            PopUps.Announce(EnumUIType.NoviceGiftUI, () => MustBagStatus == NotPaid && MustBagPrototype.Of(MustBagId) is not null);
        OpenButton(EnumSystemOpen.NoviceGiftUI, redPoint: MustBagStatus == NotPaid);
    }

    void handleGCGetMustBag(GCGetMustBag push)
    {
        LogCtrl.Debug($"GCGetMustBag  新手礼包ID：{push.TemplateId}");
        // Only the gift on offer is cleared; a message about another one leaves the state and the
        // button alone.
        if (push.TemplateId != MustBagId) return;
        (MustBagId, MustBagStatus) = (0, 0);
        SystemOpenLimitManager.Instance.Close((int)EnumSystemOpen.NoviceGiftUI);
    }

    /// <summary>
    /// Opens the button first and then sets its red point, on or off, so a mark from an earlier
    /// state doesn't stay.
    /// </summary>
    static void OpenButton(EnumSystemOpen function, bool redPoint)
    {
        SystemOpenLimitManager.Instance.Open((int)function, endTime: 0);
        MainUIRedPointListioner.UpdateRedPointState(function, redPoint);
    }
}
