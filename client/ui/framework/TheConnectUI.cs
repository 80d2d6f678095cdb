using System.Collections;
using Engine.UI;

/// <summary>
/// Takes all clicks and keys while the game waits for an answer. It stays unseen unless that takes long, and gives up in the end.
/// </summary>
public sealed class TheConnectUI : BaseUI
{
    const float unseenSeconds = 2;

    [Child("Sprite")] readonly Sprite sprite_Main = null!;
    [Child("msg")] readonly Label label_msg = null!;

    UIMessageBlock? messageBlock;
    bool isImidateShow;
    float showTime = 5;
    ActionQueue? endAction;

    public override void OnAwake() => messageBlock = UIExtraManager.SetUIToMessageBlock(Node, isActiveJoystick: false, alpha: 0);

    public override void SetUI(object?[] uiParams)
    {
        (isImidateShow, showTime) = (Param(0, isImidateShow), Param(1, showTime));
        endAction = Param<ActionQueue?>(2, null);
        label_msg.Text = Param(3, "");
        StartRoutine(Show());
    }

    IEnumerator Show()
    {
        if (!isImidateShow) yield return Wait.RealSeconds(unseenSeconds);
        sprite_Main.Node.Active = label_msg.Node.Active = true;
        if (messageBlock?.maskWidget is { } mask) mask.Alpha = 1;
        yield return Wait.RealSeconds(showTime);
        if (endAction is not null) endAction.CallAllFun(false);
        else GiveUp();
    }

    static void GiveUp()
    {
        UIControlCenter.UIPanelManager.OpenMessageTips(LangStringDefine.NoAnswerCame);
        UIControlCenter.UIPanelManager.CloseConnectingUI();
    }
}
