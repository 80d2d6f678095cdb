/// <summary>What is about to happen in an instance. Parameters: the seconds, and the words.</summary>
public sealed class DungeonTipsUI : CountDownTipUI
{
    public override void SetUI(object?[] uiParams) => Begin(Param(0, otherwise: 0), Param(1, otherwise: ""), firstTick: 0);

    public override void OnLoad() => Screens.Set2Top(Node);
}
