/// <summary>The layers that the interface draws on.</summary>
public static class GameLayer
{
    public const int Nothing = 0;
    public const int UI = 8;
    public const int UI_3D = 9;
    public const int UI_Trigger = 12;
}
