using System.Numerics;

namespace Tests;

/// <summary>Getting about in the world.</summary>
public sealed partial class TestGame
{
    /// <summary>A scene loads, or its loading screen is still up.</summary>
    public static bool IsLoading => ModuleHelper.sceneModule!.isLoading || LoadingManager.IsShowing;

    /// <summary>These words stand somewhere on the screen.</summary>
    public static bool Reads(string words) => Reads(words, Engine.UI.UIRoot.Current);

    public static bool Reads(string words, Engine.Component? screen) =>
        screen?.Node.GetAllBelow<Engine.UI.Label>().Exists(label => label.Block.Text.Contains(words)) ?? false;

    /// <summary>Waits until the player stands in that scene, and the server knows it.</summary>
    public void ArriveIn(int scene)
    {
        Until(() => SceneParamManager.Instance.SceneId == scene && !IsLoading && !Me.IsLoading);
        Pass(seconds: .3);
    }

    /// <summary>The server puts the player at a place of a scene.</summary>
    public void GoTo(int scene, float x, float z)
    {
        OnServer(me => me.Enter(scene, new Vector2(x, z)));
        ArriveIn(scene);
    }
}
