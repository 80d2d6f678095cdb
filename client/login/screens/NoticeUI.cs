/*
 * Builds a NoticeItem for each notice the login module holds, stacks them in a table and lets both
 * buttons close the screen.
 */
using System.Collections;
using Engine.UI;

/// <summary>The operator's notices, one below the other.</summary>
public sealed class NoticeUI : BaseUI
{
    const int depth = 2005;

    [Child("ok")] readonly Node btnOk = null!;
    [Child("Window/titleTemplate/closeButton")] readonly Node closeButton = null!;
    [Child("sv")] readonly ScrollView sv = null!;
    [Child("sv/tb")] readonly Table tb = null!;

    public override void OnLoad()
    {
        Game.Instance.IsShowNotice = true;
        UIControlCenter.UIPanelManager.SetChildPanelToTop(Node, depth);
        UIExtraManager.SetUIToMessageBlock(Node);
        btnOk.OnClick(Close);
        closeButton.OnClick(Close);
        StartRoutine(ShowNotices());
    }

    IEnumerator ShowNotices()
    {
        // A missing module, missing data or a missing list all count as no notices.
        foreach (var notice in ModuleHelper.loginModule?.GetNoticeData()?.NoticeList ?? [])
            UIUtility.LoadAndInstance<NoticeItem>(tb.Node, nameof(NoticeItem))?.Show(notice);
        // The order matters: the table is arranged first, then the scroll view is reset to fit it.
        yield return Wait.FrameEnd;
        tb.Reposition();
        sv.ResetPosition();
    }
}
