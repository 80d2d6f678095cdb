/// <summary>What a screen says when the player asks for another page.</summary>
public enum EnumActiveType
{
    Normal = 0,
    /// <summary>The page stays closed, and the current one open.</summary>
    Disable = 2,
}
