using System.Globalization;
using Engine.UI;

/// <summary>Gives a screen's label its words in the shown language. In Chinese it keeps those that the screen was made with.</summary>
public sealed class UILabelText : Component
{
    /// <summary>The text's id in the table UILabelLanguagePrototype; empty for none.</summary>
    [Setting] public string id = "";

    public string value
    {
        set
        {
            if (!string.IsNullOrEmpty(value) && Node.Get<Label>() is { } label) label.Text = value;
        }
    }

    public void OnLocalize()
    {
        if (id != "") value = Game.GetL18NString(int.Parse(id, CultureInfo.InvariantCulture));
    }

    protected override void OnWake()
    {
        if (Game.Instance.ShowLanguage == DeviceLanguage.ChineseSimplified) return;
        if (PrototypeManager.Instance.GetTableCount<UILabelLanguagePrototype>() > 0) OnLocalize();
    }
}
