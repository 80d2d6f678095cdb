/// <summary>
/// The one web page that the game shows. The system's browser is its view, so its frame, its history and its end are the
/// player's; the game only hears whether the browser took it.
/// </summary>
public sealed class WebViewManager : ComponentSingleton<WebViewManager>
{
    const int noBrowser = -1;

    string? page;
    Action<int, string>? _OnPageErrorReceived;
    Action<int, string>? _OnPageFinished;

    /// <summary>Shows a page in the place of the last one.</summary>
    /// <param name="WebViewErrorReceived">Hears a code and what went wrong.</param>
    /// <param name="WebViewFinished">Hears a status and the address.</param>
    public void CreateWebView(string url, Action<int, string>? WebViewErrorReceived = null, Action<int, string>? WebViewFinished = null)
    {
        (page, _OnPageErrorReceived, _OnPageFinished) = (url, WebViewErrorReceived, WebViewFinished);
        ReLoad();
    }

    public void ReLoad()
    {
        if (page is not { } url) return;
        if (App.OpenUrl(url))
        {
            const int status = (int)System.Net.HttpStatusCode.OK;
            _OnPageFinished?.Invoke(status, url);
            LogCtrl.Info($"OnPageFinished   statusCode:{status}    url:{url}");
            return;
        }
        const string why = "No browser shows the page.";
        _OnPageErrorReceived?.Invoke(noBrowser, why);
        LogCtrl.Error($"OnPageErrorReceived   errorCode:{noBrowser}    errorMessage:{why}");
    }

    /// <summary>The page is tried no more, and nobody hears of it again.</summary>
    public void WebViewClose() => Clear();

    public override void Clear() => (page, _OnPageErrorReceived, _OnPageFinished) = (null, null, null);
}
