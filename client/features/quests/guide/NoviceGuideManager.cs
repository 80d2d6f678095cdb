/// <summary>Runs the guide's current step, and hands it the events that it may be waiting for.</summary>
public sealed class NoviceGuideManager : Singleton<NoviceGuideManager>
{
    readonly Dictionary<int, NoviceGuideInfo> dict_NoviceGuide = [];
    readonly HashSet<Button_SystemType> buttonEffectCompleteList = [];
    NoviceGuideInfo? curNoviceGuideInfo;
    double pausedUntil;

    /// <summary>The main screen has made the overlay.</summary>
    public bool IsLoadUIComplete { get; private set; }

    /// <summary>A step is on the screen.</summary>
    public bool IsNoviceGuide { get; private set; }

    NoviceGuideBaseLogic? Running => curNoviceGuideInfo?.guideLogic;

    /// <summary>Runs the module's step. The one that runs already is named again after a broken line, and just goes on.</summary>
    public void OnExcute()
    {
        if (ModuleHelper.noviceGuideModule is not { } module) return;
        if (Running is not null && curNoviceGuideInfo!.noviceguideId == module.curShortId) return;
        if (Running is not null) new NoviceGuideUpdate(NoviceGuideState.NoviceGuideState_End).Post(this);      // it was overtaken
        OnEnd();
        curNoviceGuideInfo = CreateNoviceGuide(module.curFragmentId, module.curShortId);
        curNoviceGuideInfo.OnExcute(module.curShortId);
    }

    public void OnEnd() => curNoviceGuideInfo?.OnStop();

    public void Clear() => dict_NoviceGuide.Clear();

    public void Pause(float wait) => pausedUntil = Clock.Time + wait;

    public void NoviceUIIsLoadComplete()
    {
        IsLoadUIComplete = true;
        Running?.NoviceUIIsLoadComplete();
    }

    public void AddEffectComplete(Button_SystemType systemType)
    {
        buttonEffectCompleteList.Add(systemType);
        if (Running is { } logic && logic.Group == systemType) logic.ButtonEffectComplete();
    }

    public void RemoveButtonEffect(Button_SystemType systemType) => buttonEffectCompleteList.Remove(systemType);

    public bool IsButtonEffectComplete(Button_SystemType systemType) => buttonEffectCompleteList.Contains(systemType);

    public void DeliverMission(int missionId) => Running?.DeliverMission(missionId);

    /// <summary>An NPC's menu lists this option.</summary>
    public void NpcInteract(int interactID) => Running?.NpcInteract(interactID);

    public void SetNoviceGuide(bool noviceGuide)
    {
        IsNoviceGuide = noviceGuide;
        MessageController.Instance.SendNotification(NotificationNames.NOVICEGUIDE_REFRESH, this, noviceGuide);
    }

    public override void On_Init()
    {
        Cells.Rearrange = NoviceGuideUI.WithButtonInPlace;
        Listen(NotificationNames.MISSION_COMPLETE, MissionComplete);
    }

    public override void On_Update(float ElapsedSeconds)
    {
        if (Clock.Time >= pausedUntil) Running?.OnUpdate();
    }

    /// <summary>Whom the server has brought into his scene once more it names an earlier step: the fragment begins anew.</summary>
    NoviceGuideInfo CreateNoviceGuide(int fragmentId, int step) =>
        dict_NoviceGuide.GetValueOrDefault(fragmentId) is { } fragment && fragment.noviceguideId <= step
            ? fragment
            : dict_NoviceGuide[fragmentId] = new(fragmentId);

    void MissionComplete(Notification notification) => Running?.MissionComplete();
}
