/// <summary>All looks of floating texts and widgets, from the file that everybody shares.</summary>
public sealed class HUDTextData : Component
{
    static HUDTextData? shared;

    [Setting] public List<HUDTextParam> MapHunParams { get; set; } = [new()];

    public static HUDTextData Shared => shared != null ? shared! : shared =
        Resources.Load<Node>("Data/HUDTween/HUDTextConfig")?.Get<HUDTextData>() ?? new HUDTextData();

    /// <summary>The first look for a kind and whom it is about; the very first, and a line in the log, when there is none.</summary>
    public HUDTextParam GetCurrentParam(EnumHUDType type, EnumHUDTarget target, object? content = null)
    {
        foreach (var param in MapHunParams)
            if (param.TargetType == target && param.IsSelectHudType(type)) return param;
        Log.Error($"找不到动画类型，将使用默认动画。 Type : {type}   Target {target}{(content is null ? "" : $"  {content}")}");
        return MapHunParams[0];
    }
}
