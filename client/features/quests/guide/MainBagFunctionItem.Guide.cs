using System.Collections;
using Engine.UI;
using static Button_SystemType;

/// <summary>Brings a group of buttons into view for the guide, and tells it when they stand in their places.</summary>
public sealed partial class MainBagFunctionItem
{
    const float fixedButtonsSettle = .2f;       // seconds

    static readonly Button_SystemType[] ownGroups = [Button_MainUI, Button_MainUIRight, Button_MainTopRightType, Button_MainSkill];

    Engine.Timer? delayedSignal;
    Routine? guideWait;

    void ShowButtonGroup(Notification notification)
    {
        var group = (Button_SystemType)(notification.Content as int? ?? 0);
        if (group == Button_MainUI)
        {
            delayedSignal?.Cancel();
            delayedSignal = After(fixedButtonsSettle, static () => Signal(Button_MainUI));
        }
        else if (group == Button_MainTopRightType) UnfoldTopMenu();
        else if (group is Button_MainUIRight or Button_MainSkill && Node.GetAbove<MainUI>() is { } main)
        {
            main.RightControllerPlayTween(showSkill: group == Button_MainSkill, isForce: false);
            StopRoutine(guideWait);
            guideWait = StartRoutine(SignalWhenLaidOut(group));
        }
    }

    /// <summary>A menu that is on its way out already is waited for, too.</summary>
    void UnfoldTopMenu()
    {
        _togTopController.Value = false;
        topControllerNode.RemoveFinished(SignalTopMenu);
        if (topControllerNode.Playing) topControllerNode.AddFinished(SignalTopMenu, once: true);
        else Signal(Button_MainTopRightType);
    }

    static void SignalTopMenu(Tween slide) => Signal(Button_MainTopRightType);

    static IEnumerator SignalWhenLaidOut(Button_SystemType group)
    {
        yield return Wait.FrameEnd;
        yield return Wait.FrameEnd;
        Signal(group);
    }

    /// <summary>The guide hears it once; none of these groups stays listed as open, for the player may fold it again.</summary>
    static void Signal(Button_SystemType group)
    {
        NoviceGuideManager.Instance.AddEffectComplete(group);
        foreach (var own in ownGroups) NoviceGuideManager.Instance.RemoveButtonEffect(own);
    }
}
