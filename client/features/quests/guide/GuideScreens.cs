using static Button_SystemType;
using static NoviceGuideState;

/// <summary>The main screen's share of the guide: it keeps the two overlays, and shows the one that a step needs.</summary>
public sealed class GuideScreens : Component
{
    const float inFront = -2000;

    NoviceGuideUI? noviceGuideUI;
    NewFeatureOpen? newFeatureOpenUI;

    static NoviceGuideManager Guide => NoviceGuideManager.Instance;

    protected override void OnStart()
    {
        noviceGuideUI = Make<NoviceGuideUI>("XinShouYinDaoItem");
        newFeatureOpenUI = Make<NewFeatureOpen>("NewGongNeng");
        this.Listen(NotificationNames.UPDATE_NOVICEGUIDE, RefreshNoviceGuide);
        Guide.NoviceUIIsLoadComplete();
    }

    T? Make<T>(string name) where T : Component
    {
        if (UIControlCenter.ResourceManager.ShowAbove(name, inFront) is not { } node) return null;
        node.Active = false;
        AtEnd(() => node.Destroy());
        return node.Get<T>();
    }

    void RefreshNoviceGuide(Notification notification)
    {
        if (notification.Content is not NoviceGuideUpdate(var state, var row)) return;
        if (noviceGuideUI is null || newFeatureOpenUI is null) return;
        UIControlCenter.UIExtraManager.isWaitButton = state == NoviceGuideState_ButtonWait;
        if (state == NoviceGuideState_None) return;
        noviceGuideUI.Restore();
        noviceGuideUI.Node.Active = state == NoviceGuideState_Continue;
        newFeatureOpenUI.Node.Active = state == NoviceGuideState_FeatureOpen;
        bool isQuest = row?.Kind == NoviceGuideLogicEnum.Guide_LogicTask;
        Guide.SetNoviceGuide(newFeatureOpenUI.Node.Active || noviceGuideUI.Node.Active && !isQuest);
        if (row is null || state is not (NoviceGuideState_Continue or NoviceGuideState_FeatureOpen)) return;
        if (row.IsInBar && row.dynamicButton == 1) SwitchCorner(row.Group);        // a fight may have switched it meanwhile
        if (state == NoviceGuideState_FeatureOpen) newFeatureOpenUI.SetFeatureInfo(row);
        if (state != NoviceGuideState_Continue) return;
        if (row.closeUI == 1 || row.dynamicButton == 1 && row.IsInBar) Screens.CloseAllMutexUI();
        noviceGuideUI.SetNoviceGuideInfo(row);
    }

    void SwitchCorner(Button_SystemType group)
    {
        if (group is not (Button_MainUIRight or Button_MainSkill)) return;
        Node.GetAbove<MainUI>()?.RightControllerPlayTween(group == Button_MainSkill, isForce: false);
    }
}
