using System.Xml.Linq;

/// <summary>What the update says, in all languages: it must be readable before any package is.</summary>
public sealed class UpdateTips
{
    const string tipsResource = "Update/UpdateTips";

    readonly Dictionary<int, Dictionary<string, string>> dictUpdateTips = [];

    public UpdateTips()
    {
        if (Resources.Load<TextAsset>(tipsResource) is not { } text) return;
        foreach (var tip in XDocument.Parse(text.Text).Root!.Elements())
            dictUpdateTips[(int)tip.Attribute("id")!] = tip.Attributes().Where(a => a.Name != "id")
                .ToDictionary(a => a.Name.LocalName, a => a.Value);
    }

    /// <summary>The text of a number in the shown language; the language's name and the number where there is none.</summary>
    public string this[int id]
    {
        get
        {
            string language = Game.Instance.ShowLanguage.ToString();
            if (!dictUpdateTips.TryGetValue(id, out var texts)) LogCtrl.Error("UpateTips中不包含：" + id);
            return texts?.GetValueOrDefault(language) ?? $"{language}_{id}";
        }
    }
}
