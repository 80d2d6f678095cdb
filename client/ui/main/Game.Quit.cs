using Engine.UI;

/// <summary>How the player leaves.</summary>
public sealed partial class Game
{
    const int ownQuitBox = 1006;        // the platform that leaves the question to the game

    /// <summary>The Back key skips the opening story or a cut-scene, or asks whether to leave, once there is something to leave.</summary>
    void HandleBackKey()
    {
        if (Input.Pressed(Key.Escape) && Focus.Current is null) Intent.ByHim(GoBack);
    }

    void GoBack()
    {
        if (GameStateManager.Instance.GetCurrentStateId() is GameStateManager.StartGameState
            or GameStateManager.UpdateState or GameStateManager.SDKLoginState) return;
        if (Screens.GetUIObject(EnumUIType.Panel_PowerSaving) is not null) return;    // it only wakes the game
        if (LoadingManager.IsShowing) return;       // meant for what the journey has closed
        if (Screens.GetUI<FirstStoryTextUI>(EnumUIType.FirstStoryTextUI) is { } opening) opening.Skip();
        else if (CinemaManager.HasScreen && CinemaManager.Instance.CanSkip()) CinemaManager.Instance.Skip();
        else if (PlatformTools.GetCurrentPlatform() == ownQuitBox) exitGame();
        else PlatformTools.ExitGame("");
    }

    public void exitGame() => UIControlCenter.UIPanelManager.OpenDoubleMessageBox(
        Lang.QuitQuestion, Lang.QuitLeave, Lang.QuitStay, ConfirmExit, isReplace: false, needSort: true);

    void ConfirmExit(ButtonScript button, object? args, object? param1, object? param2) => Exit();
}
