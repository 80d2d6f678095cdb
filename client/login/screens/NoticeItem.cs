/*
 * Fills one entry of NoticeUI's list, passing title and content through LocalizationConfig first,
 * so the notice's raw strings are not what is shown.
 */
using Engine.UI;

/// <summary>A notice in the list.</summary>
[Control("NoticeItem")]
public sealed class NoticeItem : CustomUIBase
{
    [Child("title")] readonly Label LblTitle = null!;
    [Child("content")] readonly Label LblContent = null!;

    public void Show(NoticeInfo notice)
    {
        LblTitle.Text = LocalizationConfig.GetLocalizationJsonString(notice.Title);
        LblContent.Text = LocalizationConfig.GetLocalizationJsonString(notice.Content);
    }
}
