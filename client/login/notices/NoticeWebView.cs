using Engine.UI;

/// <summary>Shows the operator's notice page in the browser, and the way there for a player who doesn't see it.</summary>
public sealed class NoticeWebView : WindowUI
{
    [Child("opened")] readonly Node opened = null!;
    [Child("failed")] readonly Node failed = null!;
    [Child("address")] readonly Label address = null!;
    [Child("btnOpen")] readonly Node btnOpen = null!;

    string url = "";

    /// <summary>Whether the shown language has such a page.</summary>
    public static bool IsShowBtn() =>
        PrototypeManager.Instance.GetTableList<LocalizationPrototype>().Exists(row => row.Language == Game.Instance.ShowLanguage && row.Url.Length > 0);

    /// <summary>Takes the page's address.</summary>
    public override void SetUI(object?[] uiParams) => url = Param<string>(0);

    public override void OnLoad()
    {
        btnOpen.OnClick(Open);
        address.Text = url;
        Open();
    }

    void Open()
    {
        bool shown = App.OpenUrl(url);
        (opened.Active, failed.Active) = (shown, !shown);
    }
}
