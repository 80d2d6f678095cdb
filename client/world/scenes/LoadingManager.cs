using System.Collections;

/// <summary>Keeps the loading screen up until the player's figure and what stands around him are there.</summary>
public sealed class LoadingManager : Singleton<LoadingManager>
{
    const int depth = 1700;

    /// <summary>After that the player is let into the world without it.</summary>
    const float secondsForFigure = 10;

    /// <summary>The longest wait for those around him.</summary>
    const float secondsForOthers = 1;

    /// <summary>The longest wait for the buildings around him.</summary>
    const float secondsForBuildings = 3;

    /// <summary>Until then its first talk has begun.</summary>
    const float secondsToTalk = 2;

    int _lastSceneId;
    bool _sceneCompelete, viewHasCome, hasShownFigures;
    double completeSince, seenSince = double.MinValue;
    IEnumerator? rehearsal;

    /// <summary>Whatever opens behind the screen, or on it, isn't looked at yet.</summary>
    public static bool IsShowing => UIControlCenter.UIPanelManager.GetTopUIObj(EnumUIType.Panel_LoadingUI) != null;

    /// <summary>A key that he strikes now was meant for what has covered the place, or for the talk that begins there.</summary>
    public static bool HasJustArrived => Input.HandTime - Instance.seenSince < secondsToTalk;

    /// <summary>What has covered the place is gone.</summary>
    public void ShowPlace() => seenSince = Clock.RealTime;

    public void StartLoading(int sceneId)
    {
        if (sceneId == _lastSceneId) return;
        (_lastSceneId, _sceneCompelete, viewHasCome) = (sceneId, false, false);
        UIControlCenter.UIPanelManager.OpenTopUI(depth, depth, EnumUIType.Panel_LoadingUI, sceneId);
        Package.ReleaseUnused();
    }

    public void SetSceneCompelete(int sceneId) => (_lastSceneId, _sceneCompelete, completeSince) = (sceneId, true, Clock.RealTime);

    /// <summary>The server has told who is around the player.</summary>
    public void SetViewComplete() => viewHasCome = true;

    /// <summary>0 to 1. Closes the screen when all is there.</summary>
    public float GetLoadingProcess()
    {
        if (!_sceneCompelete || EntityManager.User is not { } user) return SceneResMgr.Instance.progress;
        double waited = Clock.RealTime - completeSince;
        if (!user.loadComplete && waited < secondsForFigure || WaitsForOthers && waited < secondsForOthers
            || !DynamicLoadManager.Instance.IsFilled && waited < secondsForBuildings)
            return SceneResMgr.Instance.progress;
        hasShownFigures = true;
        if (WarmUp.RehearsalIsDue) rehearsal = WarmUp.Rehearse();
        if (rehearsal?.MoveNext() == true) return 1;
        if (!user.loadComplete) LogCtrl.Error("The player's figure didn't load: {0}", user.GetModelPath());
        UIControlCenter.UIPanelManager.CloseTopUI(EnumUIType.Panel_LoadingUI);
        return 1;
    }

    /// <summary>The first figures of a run cost long frames, for their code is compiled then: better behind the picture.</summary>
    bool WaitsForOthers => !hasShownFigures && !(viewHasCome && EntityManager.Instance.AllAreDressed);
}
