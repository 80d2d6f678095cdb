using Engine.UI;

/// <summary>The rules of the siege, or the title and the text that it is opened with.</summary>
public sealed class FortressDescUI : WindowUI
{
    [Child("Title")] readonly Label title = null!;
    [Child("sv/Content")] readonly Label content = null!;
    [Child("ok")] readonly Button ok = null!;

    public override void OnLoad()
    {
        var (titleId, contentId) = (Param(0, otherwise: 0), Param(1, otherwise: 0));
        if (titleId == 0 && contentId == 0) (titleId, contentId) = (LangStringDefine.SiegeRulesTitle, LangStringDefine.SiegeRules);
        (title.Text, content.Text) = (LangStringDefine.GetString(titleId), LangStringDefine.GetString(contentId));
        ok.OnClick(Close);
    }
}
