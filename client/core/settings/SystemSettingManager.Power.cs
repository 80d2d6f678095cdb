/// <summary>Sparing the machine while nobody plays.</summary>
public sealed partial class SystemSettingManager
{
    const int lowPowerFrameRate = 10;

    bool isInLowPowerMode;
    EnumGraphicQualityType lastGraphicQualityType;

    public void LowPowerMode()
    {
        if (isInLowPowerMode) return;
        isInLowPowerMode = true;
        lastGraphicQualityType = GraphicQualityType;
        GraphicQualityType = EnumGraphicQualityType.Middle;
        Runtime.Devices.Screen.FrameRate = lowPowerFrameRate;
    }

    /// <summary>Gives back the level that the player had, and its frame rate.</summary>
    public void HighPowerMode()
    {
        if (!isInLowPowerMode) return;
        isInLowPowerMode = false;
        GraphicQualityType = lastGraphicQualityType;
    }
}
