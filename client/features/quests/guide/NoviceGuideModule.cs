/// <summary>Hears which step of the guide comes next, and reports those that the player has done.</summary>
public sealed class NoviceGuideModule : BaseObject, IServerMessage
{
    const int first = 1;

    /// <summary>The report of the current step, until the server names another.</summary>
    CGNoviceGuideFinish? report;

    public int curFragmentId { get; private set; } = first;
    public int curShortId { get; private set; } = first;

    /// <summary>The step's logic ends with the report.</summary>
    public bool isNovideComplete { get; set; }

    /// <summary>The guide has yet to teach what this quest brings.</summary>
    public bool HasLessonAfter(int missionId) =>
        PrototypeManager.Instance.GetTableList<GuideClientPrototype>()
            .Any(step => step.taskId == missionId && step.PrototypeId >= curShortId);

    public void RegisterMessageHandler() => NetManager.Instance.Register<GCNoviceGuideBack>(HandleNoviceGuideBack);

    /// <summary>Runs a step as if the server had named it.</summary>
    public void Test(GCNoviceGuideBack next)
    {
        if (GuideClientPrototype.Of(next.NextSkipId) is not { } row) return;
        if (row.PrototypeId == first && curShortId != first)
        {
            LogCtrl.Warn("引导错误，又引导第一步了，当前引导FragmentId" + curFragmentId);
            return;
        }
        report = null;
        (curFragmentId, curShortId, isNovideComplete) =
            (row.guideFragment, row.PrototypeId, row.Kind == NoviceGuideLogicEnum.Guide_LogicTask);
        NoviceGuideManager.Instance.OnExcute();
    }

    public void SendNoviceGuideFinish(int shortId, bool isContinueTask, bool isRefreshButtonGroup)
    {
        new NoviceGuideUpdate(NoviceGuideState.NoviceGuideState_ButtonWait).Post(this);
        NoviceGuideManager.Instance.OnEnd();        // or a late event would show the step again before the answer is here
        if (isNovideComplete) new NoviceGuideUpdate(NoviceGuideState.NoviceGuideState_End).Post(this);
        CustomManager.Instance.SetActiveState(EInputState.Enable);
        LogCtrl.Debug("<Color=yellow>CGNoviceGuideFinish:guideId={0}</Color>", shortId);
        Send(report = new() { SkipId = shortId });
        if (isRefreshButtonGroup) Post(NotificationNames.SYSTEM_OPEN_FUNCTION);
        if (isContinueTask) MissionManager.Instance.AwaitMainMission();
    }

    void HandleNoviceGuideBack(GCNoviceGuideBack next)
    {
        LogCtrl.Debug("<Color=yellow>HandleNoviceGuideBack: nextGuideId={0}</Color>", next.NextSkipId);
        if (next.NextSkipId == 0) LogCtrl.Debug("完成引导");
        else if (next.NextSkipId == curShortId && report is not null) Send(report);     // lost with the line
        else if (Game.Instance.isNeedNoviceGuide && !CinemaManager.IsShowing) Test(next);
    }
}
