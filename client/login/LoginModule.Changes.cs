/// <summary>Another profession or sex for a character, at a price that rises with each change.</summary>
public sealed partial class LoginModule
{
    /// <summary>What the next change costs; 0 before the server has told.</summary>
    public int SwitchProfessionCost { get; private set; }

    public int SwitchSexCost { get; private set; }

    /// <param name="professionId">The row of the profession and sex to become.</param>
    public static void SendModifyRoleData(int professionId, EnumModifyRoleType type)
    {
        Panels.OpenConnectingUI();
        Send(new CGStartTransfer { Operate = (int)type, TargetId = professionId });
        LogCtrl.Debug("SendModifyRoleData: OperateType={0} TargetProfession={1}", type, professionId);
    }

    public static int calculateSwitchCost(int basicCost, int num) => (int)(basicCost * (num switch { < 1 => 1f, 1 => 1.2f, _ => 1.44f }));

    void handleLoginPushModifyRoleData(GCLoginPushTransfer message)
    {
        LogCtrl.Debug("handleLoginPushModifyRoleData: CareerNum={0} SexNum={1}", message.CareerNum, message.SexNum);
        SwitchProfessionCost =
            calculateSwitchCost(SystemPrototype.GetIntConfig(EnumSystemIntParam.SwitchProfessionYuanBaoCost), message.CareerNum);
        SwitchSexCost = calculateSwitchCost(SystemPrototype.GetIntConfig(EnumSystemIntParam.SwitchSexYuanBaoCost), message.SexNum);
        LogCtrl.Debug("handleLoginPushModifyRoleData: SwitchProfessionCost={0} SwitchSexCost={1}", SwitchProfessionCost, SwitchSexCost);
    }

    /// <summary>The character is loaded anew, with a login.</summary>
    static void handleModifyRoleDataResult(GCStartTransferResult result)
    {
        Panels.CloseConnectingUI();
        if (!NetManager.ResultSuccess(result.Result)) return;
        LogCtrl.Debug("handleModifyRoleDataResult success.");
        AntiAddictionManager.Send(entering: false);
        LoginAgain();
        Game.Instance.SDKHelper.ExitSendData();
    }
}
