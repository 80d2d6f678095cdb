using Engine.UI;

/// <summary>Shows the operator's notice page in the browser, and the way there for a player who doesn't see it.</summary>
public sealed class NoticeWebView : WindowUI
{
    const int ReLoadMaxCount = 10;
    const float secondsToReLoad = .2f;

    [Child("opened")] readonly Node opened = null!;
    [Child("failed")] readonly Node failed = null!;
    [Child("address")] readonly Label address = null!;
    [Child("btnOpen")] readonly Node btnOpen = null!;

    string url = "";
    int ReLoadCount;

    /// <summary>Whether the shown language has such a page.</summary>
    public static bool IsShowBtn() =>
        LocalizationPrototype.All
            .Exists(row => row.Language == Game.Instance.ShowLanguage && row.Url.Length > 0);

    /// <summary>Takes the page's address.</summary>
    public override void SetUI(object?[] uiParams)
    {
        string link = Param<string>(0);
        url = link.Contains("://") ? link : DeviceSettings.Current.WebAddress + link;
    }

    public override void OnLoad()
    {
        btnOpen.OnClick(WebViewManager.Instance.ReLoad);
        address.Text = url;
        LogCtrl.Debug(url);
        WebViewManager.Instance.CreateWebView(url, OnPageError, (_, _) => Show(isOpen: true));
    }

    public override void OnRelease() => WebViewManager.Instance.WebViewClose();

    protected override void OnCloseClicked()
    {
        LogCtrl.Debug("关闭UI");
        Close();
    }

    void OnPageError(int code, string why)
    {
        Show(isOpen: false);
        if (++ReLoadCount <= ReLoadMaxCount) After(secondsToReLoad, WebViewManager.Instance.ReLoad);
    }

    /// <summary>A try that is still to come would open the page twice.</summary>
    void Show(bool isOpen)
    {
        CancelCalls();
        (opened.Active, failed.Active) = (isOpen, !isOpen);
    }
}
