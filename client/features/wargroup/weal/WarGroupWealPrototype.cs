/// <summary>A line of the war group's weal page.</summary>
public sealed partial class WarGroupWealPrototype : BasePrototype
{
    public WarGroupWealItem.EWealButtonType type { get; private set; }
    [Text] public int ButtonNameId { get; private set; }

    /// <summary>For a shop its tabs and the first one, for a journey the scene and the place.</summary>
    public string param { get; private set; } = "";

    /// <summary>The function that must be open; below 1 for none.</summary>
    public int sysOpenId { get; private set; }

    public string btnName => GetString(ButtonNameId);
}
