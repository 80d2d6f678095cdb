using System.Text.RegularExpressions;

public sealed partial class GloryPrototype
{
    /// <summary>The description with its gaps filled: #Name# is the row's name, #Param,2# the second number of what it takes.</summary>
    public string GetDescription() => Gaps().Replace(Desc, gap =>
    {
        string[] words = gap.Groups[1].Value.Split(',');
        string[] values = paramStr.Split(',');
        return words switch
        {
            ["Name" or "name", ..] => Name,
            ["Param" or "param", var place, ..] when int.TryParse(place, out int number) && number >= 1 && number <= values.Length =>
                values[number - 1],
            _ => "",
        };
    });

    [GeneratedRegex("#(.*?)#")]
    private static partial Regex Gaps();
}
