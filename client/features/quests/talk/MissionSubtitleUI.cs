using Engine.UI;

/// <summary>A page of the story. The first click shows all of it, the next goes on.</summary>
public sealed class MissionSubtitleUI : WindowUI
{
    /// <param name="Speed">Letters a second.</param>
    /// <param name="CallBack">Runs when the player has read it.</param>
    public sealed record MissionSubititleParam(string Content, int Speed, Action? CallBack);

    [Child("Content_Label")] readonly Typewriter _writeEffect = null!;

    public static bool IsOpen => Screens.GetUIObject(EnumUIType.Panel_MissionSubtitleUI) is not null;

    static bool IsOff => MapTransferManager.Instance.SmallProgressState || ModuleHelper.sceneModule is { isLoading: true };

    bool isRead;

    MissionSubititleParam Page => Param<MissionSubititleParam>(0);

    protected override bool ClosesOnClickBeside => true;

    /// <summary>On a journey he finds it where he lands.</summary>
    public static void Open(MissionSubititleParam page) =>
        RightMoment.Await(static () => !IsOff && !LoadingManager.IsShowing, calm: IsOff ? PopUps.SecondsOfCalm : 0,
            call: () => Screens.OpenMutexUI(EnumUIType.Panel_MissionSubtitleUI, [page]));

    public override void OnLoad()
    {
        _writeEffect.CharsPerSecond = Page.Speed;
        _writeEffect.Finished += () => Intent.Renewed(Node);      // a late click was to show the rest, not to put it away
        _writeEffect.Type(Page.Content);
    }

    protected override void OnClickedBeside()
    {
        if (_writeEffect.Typing)
        {
            _writeEffect.Finish();
            return;
        }
        isRead = true;
        Close();
        Page.CallBack?.Invoke();
    }

    /// <summary>The quest waits for its page. A journey that has closed it shows it again; after a death the quest goes on.</summary>
    public override void OnRelease()
    {
        if (isRead) return;
        bool isOff = IsOff;
        Game.Instance.After(0, () =>
        {
            if (GameStateManager.Instance.GetCurrentStateId() != GameStateManager.MainGameState) return;
            if (isOff) Open(Page);
            else Page.CallBack?.Invoke();
        });
    }
}
