using System.Collections;
using Engine.Sequencer;

/// <summary>Plays cut-scenes: the game fades out and rests, the scene plays, the game fades in. Every caller is called back.</summary>
public sealed partial class CinemaManager : ComponentSingleton<CinemaManager>
{
    const EnumUIType screen = EnumUIType.SubTitleUI;

    readonly List<string> packages = [];
    Node? objCurrentCutscene;
    Cutscene? cutScene;
    CutscenePrototype? currentCutscene;
    Action? cinemaFinished;
    Routine? loading;

    /// <summary>Tips, pop-ups and effects keep quiet meanwhile.</summary>
    public static bool IsShowing { get; private set; }

    /// <summary>From the first fade to the last; the main screen is out of reach meanwhile.</summary>
    public static bool HasScreen => Screen is not null;

    public EnumCinemaState CurrentState
    {
        get;
        private set => (field, IsShowing) = (value, value is EnumCinemaState.Playing or EnumCinemaState.Pause);
    }

    public int CurrentCutsceneId => currentCutscene?.PrototypeId ?? 0;

    static SubTitleUI? Screen => Screens.GetUI<SubTitleUI>(screen);

    /// <summary>One that comes while another plays takes its place; both callers hear of the end.</summary>
    public void PlayCutscene(int id, Action<object?>? callback, object? callbackObject)
    {
        if (CutscenePrototype.Of(id) is not { } row)
        {
            LogCtrl.Debug("CutscenePrototype can not find id:" + id);
            callback?.Invoke(callbackObject);
            return;
        }
        cinemaFinished += () => callback?.Invoke(callbackObject);
        (currentCutscene, CurrentState) = (row, EnumCinemaState.Start);
        StopRoutine(loading);
        cutScene?.Enabled = false;
        Load(ResourceAssetbundleDefine.PKG_AUDIO_MOVIE);
        Load(row.AssetBundleName);
        PauseGame(true);
        Screens.OpenMutexUI(screen);
        Screen?.Fade(isFadeBlack: true, Begin);
    }

    public bool CanSkip() => currentCutscene is { Skip: not 0 };

    public void Skip()
    {
        if (cutScene is null) return;
        if (!cutScene.IsSkippable)
        {
            UIControlCenter.UIPanelManager.OpenMessageTips(LangStringDefine.CutsceneCannotSkip);
            return;
        }
        cutScene.Skip();
        Finish();       // one that waits for its end event too
    }

    public void Pause() => cutScene?.Pause();

    public override void OnInit() => this.Listen(NotificationNames.Cinema_CutScene_End, Finish);

    public override void OnRelease() => IsShowing = false;

    /// <summary>Its screen has closed, at the end or because another one has closed all: the game must go on.</summary>
    internal void ScreenClosed()
    {
        if (cinemaFinished is not { } finished) return;
        (cinemaFinished, CurrentState) = (null, EnumCinemaState.End);
        Restore();
        foreach (string package in packages) AssetBundleManager.Instance.UnloadAssetBundle(package);
        packages.Clear();
        finished();
    }

    void Load(string package)
    {
        if (packages.Contains(package)) return;
        packages.Add(package);
        AssetBundleManager.Instance.LoadAssetBundle(package);
    }

    void Begin()
    {
        Strike();
        Screen?.HidePrinter();
        loading = StartRoutine(Stage(currentCutscene!));
    }

    /// <summary>Behind the black, one actor's slot after the other.</summary>
    IEnumerator Stage(CutscenePrototype row)
    {
        objCurrentCutscene = AssetBundleManager.Instance.LoadAssetSyncWithInstantiate<Node>(row.AssetBundleName, row.AssetName);
        objCurrentCutscene?.Active = false;
        yield return null;
        if (objCurrentCutscene?.Get<Cutscene>() is not { } loaded)
        {
            LogCtrl.Error($"The cut-scene {row.PrototypeId} can't be loaded from {row.AssetName}.");
            Finish();
            yield break;
        }
        var stage = loaded.Node;
        (stage.Position, stage.Rotation) = (row.Pos, Quaternion.Identity);
        foreach (var slot in stage.GetAllBelow<CutSceneInfo>(inactiveToo: true)) yield return StartRoutine(slot.ReplaceActorAsync());
        foreach (var slots in stage.GetAllBelow<CutSceneMutil>(inactiveToo: true)) yield return StartRoutine(slots.ReplaceActorAsync());
        (stage.Active, cutScene) = (true, loaded);
        if (stage.GetBelow<Camera>() is { } camera && TPCamera.instance.mainCamera is { } usual)
            (camera.Bloom, camera.Curves, TPCamera.instance.EnableCamera) = (usual.Bloom, usual.Curves, false);
        if (row.IsMaunalEnd == 0) cutScene.Finished += Finish;
        cutScene.Paused += () => CurrentState = EnumCinemaState.Pause;
        cutScene.Begun += () => CurrentState = EnumCinemaState.Playing;
        cutScene.IsTest = false;
        yield return Wait.FrameEnd;
        Screen?.Fade(isFadeBlack: false, null);
        cutScene.Play();
    }

    void Finish()
    {
        if (CurrentState == EnumCinemaState.End) return;
        CurrentState = EnumCinemaState.End;
        StopRoutine(loading);
        if (Screen is not { } open) return;
        open.HideSkipButton();
        open.Fade(isFadeBlack: true, () =>
        {
            open.HidePrinter();
            Restore();
            open.Fade(isFadeBlack: false, open.Close);
        });
    }

    void Restore()
    {
        Strike();
        PauseGame(false);
    }

    void Strike()
    {
        StopRoutine(loading);
        if (objCurrentCutscene != null) objCurrentCutscene!.DestroyNow();
        (objCurrentCutscene, cutScene, TPCamera.instance.EnableCamera) = (null, null, true);
    }
}
