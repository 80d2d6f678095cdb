using System.Collections;

/// <summary>The first battle's scene, which is loaded behind the pictures, beside the one in which the story is told.</summary>
public sealed partial class CreatePlayerStoryProcess
{
    const string battle = "Scene_FirstBattle";

    SceneLoad? battleLoad;
    Scene? createPlayerScene;

    /// <summary>It brings this scene by itself, so that the one in which it lies has to stay.</summary>
    public bool Brings(string scene) => changeToCreatePlayerScene && scene == battle;

    public void LoadScene() => StartRoutine(ShowScene());

    public bool IsSceneLoaded() => createPlayerScene is not null;

    public void ActiveScene()
    {
        if (createPlayerScene is not null) Scenes.Activate(createPlayerScene);
    }

    IEnumerator ShowScene()
    {
        yield return battleLoad = Scenes.Load(battle, beside: true);
        if (battleLoad.Error is { } error) LogCtrl.Error(error);
        while (ModuleHelper.sceneModule is { isLoading: true }) yield return null;
        createPlayerScene = battleLoad.Scene;
        foreach (var root in createPlayerScene.Roots) root.Active = true;
        Group.PutOutLight();
        SystemSettingManager.Instance.ChangeScene();
        // Those who have come before it had no ground to stand on.
        foreach (var waiting in EntityManager.Instance.MapCharacter.Values.OfType<NPCEntity>()) waiting.SetPosition(waiting.position);
        if (EntityManager.User is { } user) Node.FindComponent<CreatePlayerCharacterPoint>()?.Place(user);
        TPCamera.instance.SetFirstBattleCamera();
        TPCamera.instance.target = null;
    }
}
