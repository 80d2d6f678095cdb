using System.Globalization;

/// <summary>The messages that the game shows by name. Every key in a Message.xml is a constant here: the id of its row.</summary>
public static partial class LangStringDefine
{
    /// <summary>The message's text in the shown language; its id when there is no such message.</summary>
    public static string GetString(int msgId)
    {
        if (MessagePrototype.Of(msgId) is { } row) return row.Chinese;
        Log.Warn($"There is no message {msgId}.");
        return msgId.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>The text with "{0}" and so on filled in; as it is when it asks for more than it gets.</summary>
    public static string GetString(int msgId, params object?[]? param) =>
        param is null or [] ? GetString(msgId) : GetString(msgId).With(param);

    /// <summary><c>Lang.Price.With(5)</c>: the text with "{0}" and so on filled in.</summary>
    public static string With(this string text, params object?[] words) => Utilities.FormatFailReturnOrigin(text, words);

    /// <summary>1 Monday to 7 Sunday; empty for other numbers.</summary>
    public static string GetWeekDayStr(int day) => day is >= 1 and <= 7 ? GetString(Monday + day - 1) : "";
}
