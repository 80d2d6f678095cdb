/// <summary>What a label of a screen says, in every language.</summary>
public sealed class UILabelLanguagePrototype : BasePrototype
{
    public Dictionary<DeviceLanguage, string> dicText { get; private set; } = [];

    /// <summary>In the shown language; like "French_5001" where the translation is missing.</summary>
    public string Text
    {
        get
        {
            var shown = Game.Instance.ShowLanguage;
            if (dicText.TryGetValue(shown, out string? text)) return text;
            LogCtrl.Error("Id:{0} 不包含{1}的文字配表。", PrototypeId, shown);
            return $"{shown}_{PrototypeId}";
        }
    }

    protected override void OnLoadData(XmlRow element) => dicText = LanguageTexts.Read(element);
}
