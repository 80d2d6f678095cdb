/// <summary>
/// Proves the connection alive with a heartbeat, and gets a lost one back: first it waits, then it asks the player, then it
/// connects anew and asks the game server to take the character back.
/// </summary>
public sealed partial class LoginModule
{
    const int noResponseCount = 5;
    const float heartbeatTimeReconnecting = 2;

    EnumReconnectState reconnectState;
    int heartBeatCount;
    float reconnectTime;
    bool connecting, doubtsTime;

    /// <summary>What it has last asked or told the player; the other boxes aren't its own to close.</summary>
    MessageBox? ownBox;

    /// <summary>Why the line is lost, as far as somebody knows it.</summary>
    string reason = "";

    public EnumReconnectState ReconnectState
    {
        get => reconnectState;
        set
        {
            if (reconnectState == value) return;
            switch (value)
            {
                case EnumReconnectState.ReconnectUI:
                    string question = reason + Lang.Reconnect_TryConnect;
                    CloseOwnBox();
                    ownBox = Panels.PutFirst(Panels.OpenDoubleMessageBox(question, ConfirmReconnect, GiveUpReconnect));
                    break;
                case EnumReconnectState.Reconnecting:
                    Panels.OpenConnectingUI();
                    NetManager.heartbeatTime = heartbeatTimeReconnecting;
                    break;
                case EnumReconnectState.Normal:
                    heartBeatCount = 0;
                    NetManager.heartbeatTime = NetManager.heartbeatTimeNormal;
                    Panels.CloseConnectingUI();
                    CloseOwnBox();
                    break;
            }
            (reconnectState, reconnectTime) = (value, 0);
        }
    }

    /// <summary>Says why the line is lost in all that is asked and told about it. False while it isn't.</summary>
    public bool Explain(string text)
    {
        if (reconnectState == EnumReconnectState.Normal && ownBox == null) return false;
        reason = text + "\n";
        if (ownBox != null && !ownBox.IsAnswered) ownBox.SetText(reason + ownBox.Question);
        return true;
    }

    /// <summary>The main state calls this once an interval.</summary>
    public void SendHeartbeat()
    {
        if (heartBeatCount >= noResponseCount && reconnectState == EnumReconnectState.Normal)
            ReconnectState = EnumReconnectState.Reconnecting;
        LogCtrl.Warn($"Heartbeat AccountId:{Platform.AccountId} EnumReconnectState:{reconnectState} heartBeatCount:{heartBeatCount}");
        heartBeatCount++;
        // The server may just be starting.
        if (lost && !connecting && reconnectState == EnumReconnectState.ConfirmReconnect) ReConnectGate();
        if (!connecting && !lost) Send(new CGheartbeatClientSend { AccountID = Platform.AccountId });
    }

    public void OnUpdate(float ElapsedSeconds)
    {
        float patience = NetManager.heartbeatTime * noResponseCount;
        switch (reconnectState)
        {
            case EnumReconnectState.Reconnecting:
                reconnectTime += ElapsedSeconds;
                if (reconnectTime >= patience) ReconnectState = EnumReconnectState.ReconnectUI;
                break;
            case EnumReconnectState.ConfirmReconnect:
                reconnectTime += ElapsedSeconds;
                if (reconnectTime >= patience * 2) TellOffLine();
                break;
        }
    }

    /// <summary>Whether the connection is known to be gone, so that nothing can be sent.</summary>
    bool lost;

    /// <summary>The server has hung up. There is nothing to wait for, so the player is asked at once.</summary>
    void OnConnectionLost()
    {
        lost = true;
        if (reconnectState == EnumReconnectState.ConfirmReconnect) TellOffLine();
        else if (reconnectState != EnumReconnectState.ReconnectUI)
        {
            ReconnectState = EnumReconnectState.Reconnecting;
            ReconnectState = EnumReconnectState.ReconnectUI;
            Panels.CloseConnectingUI();     // it would tell him behind the question that no answer came
        }
    }

    void ConfirmReconnect(ButtonScript button, object? args, object? param1, object? param2)
    {
        if (reconnectState == EnumReconnectState.ConfirmReconnect) return;
        (reconnectState, reconnectTime) = (EnumReconnectState.ConfirmReconnect, 0);
        Panels.CloseConnectingUI();         // it has been there for a while, and would give up too soon
        Panels.OpenConnectingUI(showTime: heartbeatTimeReconnecting * noResponseCount * 2);
        ReConnectGate();
    }

    void GiveUpReconnect(ButtonScript button, object? args, object? param1, object? param2)
    {
        ReconnectState = EnumReconnectState.Normal;
        LoginAgain();
    }

    void ReConnectGate()
    {
        connecting = true;
        NetManager.Instance.DisConnect();
        NetManager.Instance.Connect(currentGateAddress, currentGatePort, OnReconnected);
    }

    /// <summary>The first heartbeat on the new line shows whether the server still knows the session's key.</summary>
    void OnReconnected(bool connected)
    {
        (connecting, lost) = (false, !connected);
        if (!connected) return;
        NetManager.Instance.RegisterDisconnectDelegate(onLoginServerDisconneted);
        SendHeartbeat();
    }

    void CloseOwnBox()
    {
        if (ownBox != null) Panels.CloseMessageBox(false);
        ownBox = null;
    }

    void TellOffLine()
    {
        ReconnectState = EnumReconnectState.Normal;
        ownBox = Panels.PutFirst(Panels.OpenMessageBoxHideClose(reason + Lang.Reconnect_OffLine, Clicks.Handler(() => LoginAgain())));
    }

    void HandleHeartbeatServerBack(GCheartbeatServerBack answer)
    {
        if (reconnectState != EnumReconnectState.Normal)
        {
            if (reconnectState == EnumReconnectState.ConfirmReconnect)
            {
                LogCtrl.Debug("SendC2GRelogin");
                EntityManager.Instance.RemoveAllCharacter();
                Send(new C2GRelogin { PlayerID = CurPlayerId, AccountID = Platform.AccountId });
            }
            ReconnectState = EnumReconnectState.Normal;
        }
        TakeTime(answer);
        LogCtrl.Warn($"HeartbeatBack serverTime:{answer.ServerTime} EnumReconnectState:{reconnectState}");
        (heartBeatCount, reason) = (0, "");
    }

    /// <summary>
    /// An answer that has lain there while the machine slept would set the clock back; if it is right, the next one says so too.
    /// </summary>
    void TakeTime(GCheartbeatServerBack answer)
    {
        const long usualDelay = 2000;
        bool setsBack = TimeManager.GetTimeStamp() - answer.ServerTime > usualDelay;
        if (!setsBack || doubtsTime) TimeManager.setServerTime(answer.ServerTime, answer.Timezone);
        doubtsTime = setsBack && !doubtsTime;
    }

    /// <summary>The game server doesn't take the character back.</summary>
    void HandleG2CReloginBack(G2CRelogin message)
    {
        LogCtrl.Debug("HandleG2CReloginBack");
        NetManager.Instance.DisConnect();
        LoginAgain(LangStringDefine.Reconnect_OffLine);
    }

    void HandleG2CHasOnline(G2CHasOnline message)
    {
        LogCtrl.Debug("HandleG2CHasOnline");
        Panels.CloseConnectingUI();
        Question.Ask(LangStringDefine.Login_ForceOnLine,
            yes: () => Send(new C2GCoercionLogin { AccountID = Platform.AccountId }), no: () => LoginAgain());
    }

    void HandleG2COtherLogin(G2COtherLogin message)
    {
        LogCtrl.Debug("HandleG2COtherLogin");
        NetManager.Instance.DisConnect();
        LoginAgain(LangStringDefine.Login_OtherLogin);
    }

    static void LoginAgain(int reason = 0) =>
        GameStateManager.Instance.SetActiveState(GameStateManager.ReLoginState, reason == 0 ? null : LangStringDefine.GetString(reason));
}
