using System.Numerics;
using Engine.UI;

/// <summary>On a computer the Back key is Esc, from which players expect first of all that it closes what is open.</summary>
public sealed partial class DesktopDevice
{
    public void ExitGame(string json)
    {
        if (OpenLists.CloseBeside(null)) return;
        var closing = FrontCloseButton() ?? FrontBackdrop();
        if (closing is not null && Intent.HasJustCome(closing)) return;
        if ((closing ?? LessonsSkip()) is { } button) Pointers.Click(button);
        else if (Intent.HasJustUncovered) return;           // it was meant for what has just closed
        else if (FrontWindow is { IsModal: true }) return;    // it has no way out but an answer
        else if (NoviceGuideUI.Shown is null && Screens.GetUI<MainUI>(EnumUIType.MainUI) is { IsShowSkill: false } main) main.PlayTweenTrue();
        else if (!LoadingManager.HasJustArrived) Game.Instance.exitGame();
    }

    /// <summary>None for a window that is covered: what covers it wants an answer first.</summary>
    static Node? FrontCloseButton() => Node.FindComponents<CloseButton>().Select(static button => button.Node)
        .Where(IsWithinReach).MaxBy(static node => node.Get<HitBox>()!.Place);

    /// <summary>A menu without such a button is closed by a click beside it, unless a lesson lies over both.</summary>
    static Node? FrontBackdrop() => FrontWindow is { IsLeftByClickBeside: true } front
        ? front.Node.Get<UIMessageBlock>()?.MessageBlockObj : null;

    static WindowUI? FrontWindow => Pointers.NodeAt(Vector2.One)?.GetAbove<WindowUI>();

    /// <summary>Unlike the others it needs no time to be seen: he may skip one step after the other.</summary>
    static Node? LessonsSkip() =>
        (NoviceGuideUI.Shown?.SkipButton ?? Node.FindComponent<NewFeatureOpen>()?.SkipButton) is { } skip && IsWithinReach(skip)
            ? skip : null;

    static bool IsWithinReach(Node node)
    {
        if (node.Get<Widget>() is not { } widget) return false;
        var middle = node.ToWorld(new Vector3((widget.Min + widget.Max) / 2, 0));
        return ReferenceEquals(Pointers.NodeAt(UIRoot.Current!.ToPixels(middle)), node);
    }
}
