using Engine.UI;

/// <summary>A dated line of a war group's log, as high as its words.</summary>
public sealed class WarGroupHistoryItem : Component
{
    const int margins = 14;

    [Child("bg")] readonly Sprite _bg = null!;
    [Child("bg2")] readonly Sprite _bg2 = null!;
    [Child("message")] readonly Label _message = null!;

    public void OnInitItem(HistoryData info, int index)
    {
        Node.Name = $"{index:D10}";
        object[] words = [.. info.paramsList.Select(Word)];
        _message.Text = $"【{TimeManager.Instance.GetTimeDayFormat(info.Time)}】{LangStringDefine.GetString(info.HistoryId, words)}";
        Node.Get<Widget>()!.Height = _bg.Height = _bg2.Height = _message.Height + margins;
        _bg.Node.Active = index % 2 == 0;
        _bg2.Node.Active = !_bg.Node.Active;
    }

    /// <summary>What is no token may have been typed by a player.</summary>
    static string Word(string word) =>
        LocalizationConfig.AnalyzeSystemMessage(word) is var name && name != word ? name : Markup.Literal(word);
}
