/// <summary>
/// A colour tag or a number inside a text that is put together backwards: held so that it reads right once the whole text
/// is turned around.
/// </summary>
public sealed class Intercept
{
    const string close = "[-]";

    public Intercept() { }

    public Intercept(string info)
    {
        Info = info;
        left = info == close;
        if (left)
        {
            NewInfo = info;
            return;
        }
        string tag = info.Replace("[", "").Replace("]", "");
        right = tag.Length >= 3;
        NewInfo = $"[{(tag.Length == 3 ? tag : Reverse(tag))}]";
    }

    /// <summary>As it was given.</summary>
    public string? Info { get; private set; }

    /// <summary>As it stands in the reversed text.</summary>
    public string? NewInfo { get; private set; }

    /// <summary>It opens a colour, or is a number.</summary>
    public bool right { get; private set; }

    /// <summary>It closes a colour.</summary>
    public bool left { get; }

    public void AddNum(string num) => (Info, NewInfo, right) = (num, Reverse(num), true);

    static string Reverse(string text) => new([.. text.Reverse()]);
}
