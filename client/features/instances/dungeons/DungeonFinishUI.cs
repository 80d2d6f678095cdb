using Engine.UI;

/// <summary>The last seconds in a dungeon. Parameters: the seconds, the message, and what its button does.</summary>
public sealed class DungeonFinishUI : CountDownTipUI
{
    [Child("parent/btnQuit")] readonly Button btnQuit = null!;

    public override void SetUI(object?[] uiParams)
    {
        if (uiParams is not []) Begin(Param<int>(0), LangStringDefine.GetString(Param<int>(1)), firstTick: 1);
    }

    public override void OnLoad()
    {
        btnQuit.OnClick(btnQuit_Click);
        Node.FindComponent<DungeonMainUI>()?.HideTime();
    }

    void btnQuit_Click() => Param<Action?>(2, null)?.Invoke();
}
