using System.Xml.Linq;

/// <summary>What the update says, in all languages: it must be readable before any package is.</summary>
public sealed partial class ResourcesManager
{
    const string tipsResource = "Update/UpdateTips";

    Dictionary<int, Dictionary<string, string>>? dictUpdateTips;

    public void InitUpdateTips()
    {
        dictUpdateTips = [];
        if (Resources.Load<TextAsset>(tipsResource) is not { } text) return;
        foreach (var tip in XDocument.Parse(text.Text).Root!.Elements())
            dictUpdateTips[(int)tip.Attribute("id")!] = tip.Attributes().Where(a => a.Name != "id").ToDictionary(a => a.Name.LocalName, a => a.Value);
    }

    /// <summary>The text of a number in the shown language; the language's name and the number where there is none.</summary>
    public string GetUpdateTips(int id)
    {
        if (dictUpdateTips is null) return "";
        string language = Game.Instance.ShowLanguage.ToString();
        if (!dictUpdateTips.TryGetValue(id, out var texts)) LogCtrl.Error("UpdateTips中不包含：" + id);
        return texts?.GetValueOrDefault(language) ?? $"{language}_{id}";
    }
}
