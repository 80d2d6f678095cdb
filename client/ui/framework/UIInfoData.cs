/// <summary>An open screen.</summary>
/// <param name="UIObj">Gone when somebody destroyed it behind the manager's back.</param>
public sealed record UIInfoData(EnumUIType UIType, Node UIObj, UIDefineAttribute? UIAttribute)
{
    public bool Gone => UIObj.Ending;

    public BaseUI? UI => Gone ? null : UIObj.Get<BaseUI>();

    /// <summary>Asked in every frame, so it makes no garbage.</summary>
    public static UIInfoData? In(List<UIInfoData> open, EnumUIType type)
    {
        foreach (var record in open) if (record.UIType == type) return record;
        return null;
    }

    public void Close()
    {
        if (UI is { } screen) screen.Release();
        else if (!Gone) UIObj.Destroy();
    }
}
