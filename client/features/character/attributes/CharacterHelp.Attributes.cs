using System.Globalization;

/// <summary>How attributes are shown.</summary>
public sealed partial class CharacterHelp
{
    static readonly FromTables<ILookup<EnumViewType, AttributeViewPrototype>> views =
        new(() => AttributeViewPrototype.All.ToLookup(row => row.Type));

    public static List<AttributeViewPrototype> GetViewList(EnumViewType type) => [.. views.Value[type]];

    /// <summary>Only attributes that are shown have a row.</summary>
    public static InitPrototype? RowOf(int id) => PrototypeManager.Instance.Find<InitPrototype>(id);

    /// <summary>Empty for an attribute without a row.</summary>
    public static string GetAttributeName(int id) => RowOf(id)?.Name ?? "";

    public static EnumAttributeRate GetAttributeRate(int id) => RowOf(id) switch
    {
        null => EnumAttributeRate.None,
        { displayRules: 1 } => EnumAttributeRate.Integer,
        _ => EnumAttributeRate.Persent,
    };

    /// <summary>As players read it: "400", or "4%" for a rate, which tables and messages hold in hundredths.</summary>
    public static string AmountOf(int id, long value) => $"{AttributeData.ConverRate(id, value)}{UnitOf(id)}";

    /// <summary>With its per cent sign, and in the colour of a warning below 0.</summary>
    public static string GetAttributeRateValue(AttributeData attributes, int id)
    {
        long value = attributes.GetValue(id);
        return UIUtility.GetConditionStr($"{value}{UnitOf(id)}", value >= 0);
    }

    /// <summary>"27~34"; the first attribute says whether both are percentages.</summary>
    public static string GetAttributeRange(AttributeData attributes, int leastId, int mostId) =>
        $"{attributes.GetValue(leastId)}{UnitOf(leastId)}~{attributes.GetValue(mostId)}{UnitOf(leastId)}";

    /// <summary>How much of its most an attribute has, from 0 to 1 in hundredths; 0 while either is 0.</summary>
    public static float GetUserValueRate(BaseEntity? entity, EnumAttributeType value, EnumAttributeType max)
    {
        if (entity?.EntityAttribute is { } attributes)
            return GetUserValueRate(attributes.GetValue((int)value), attributes.GetValue((int)max));
        if (entity is not null) LogCtrl.Error("AttributeData  Is  Null " + entity.entityId);
        return 0;
    }

    public static float GetUserValueRate(double value, double max) =>
        max == 0 ? 0 : (float)Math.Round(value / max, 2, MidpointRounding.AwayFromZero);

    public static float GetUserValueRate(string value, string max) =>
        GetUserValueRate(double.Parse(value, CultureInfo.InvariantCulture), double.Parse(max, CultureInfo.InvariantCulture));

    public static string GetUserStringValue(object value, object max) => $"{value}/{max}";

    /// <summary>Whether a gain of the attribute floats over the main screen.</summary>
    public bool CanPlayAttributeTween(int id) => RowOf(id) is { attrChange: 1 };

    public Colour GetPlayAttributeTweenColor(int id) => RowOf(id) is { attrChange: 1 } row ? row.GetColor() : Colour.White;

    /// <summary>Lets changed attributes slide in; they take the place of those that are still shown.</summary>
    public static void ShowAttrubuteChangeUI(List<AttributeDataChange>? changes)
    {
        if (changes is not { Count: > 0 }) return;
        if (Screens.GetUI<AttributeChangeUI>(EnumUIType.Panel_AttributeChangeUI) is { } open)
        {
            open.ChangePlayTweenList(changes);
            open.PlayTween();
        }
        else Screens.OpenUI(EnumUIType.Panel_AttributeChangeUI, [changes]);
    }

    static string UnitOf(int id) => GetAttributeRate(id) == EnumAttributeRate.Persent ? "%" : "";
}
