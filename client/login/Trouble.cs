using System.Collections;

/// <summary>Tells the player what has failed beside the frames. Any thread may say it; the next frame shows it.</summary>
public static class Trouble
{
    static int waiting;

    /// <param name="tip">A number of the update's texts, which are there from the first screen on.</param>
    public static void Tell(int tip) => Volatile.Write(ref waiting, tip);

    /// <summary>Runs as long as the game.</summary>
    public static IEnumerator Watch()
    {
        while (true)
        {
            yield return null;
            int state = GameStateManager.Instance.GetCurrentStateId();
            if (state == GameStateManager.StartGameState || Interlocked.Exchange(ref waiting, 0) is not (not 0 and var tip)) continue;
            string text = ResourcesManager.Instance.GetUpdateTips(tip);
            if (state == GameStateManager.UpdateState) ResourcesManager.Instance.showErrorWindow(tip);
            else if (tip != ResourceStringDefine.SERVER_ENDED || ModuleHelper.loginModule?.Explain(text) != true)
                UIControlCenter.UIPanelManager.OpenMessageBox(text, isReplace: false);
        }
    }
}
