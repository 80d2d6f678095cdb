/// <summary>Sparing the machine while nobody plays.</summary>
public sealed partial class SystemSettingManager
{
    const int lowPowerFrameRate = 10;
    const float secondsToCover = 180, secondsToLowPower = 185;

    bool isInLowPowerMode, isShowPowerSavingUI;
    float doNothingTime;
    int lastFrameRate;
    EnumGraphicQualityType lastGraphicQualityType;

    /// <summary>A game begins awake.</summary>
    public override void On_Init()
    {
        if (isInLowPowerMode) graphicQualityType = lastGraphicQualityType;
        (doNothingTime, isInLowPowerMode, isShowPowerSavingUI) = (0, false, false);
    }

    /// <summary>Call it once a frame: it covers the screen when nobody has done anything for long, and soon after spares power.</summary>
    public void TryChangePowerMode()
    {
        // The cover is a screen, and no screen may be read before the update has had its say about them.
        bool isStarting = GameStateManager.Instance.GetCurrentStateId() is GameStateManager.UpdateState or GameStateManager.StartGameState;
        if (Input.Busy || isStarting)
        {
            doNothingTime = 0;
            if (isShowPowerSavingUI)
            {
                isShowPowerSavingUI = false;
                Screens.CloseMutexUI(EnumUIType.Panel_PowerSaving);
            }
            HighPowerMode();
            return;
        }
        doNothingTime += Clock.Delta;
        if (doNothingTime < secondsToCover) return;
        if (!isShowPowerSavingUI)
        {
            isShowPowerSavingUI = true;
            Screens.OpenUnasked(static () => Screens.OpenMutexUI(EnumUIType.Panel_PowerSaving));
        }
        if (doNothingTime >= secondsToLowPower) LowPowerMode();
    }

    /// <summary>Idleness counts from now on.</summary>
    public void StayAwake() => doNothingTime = 0;

    /// <summary>The cover was closed by something else than the player.</summary>
    public void PowerSavingUIClose()
    {
        if (!isShowPowerSavingUI) return;
        LogCtrl.Debug("PowerSavingUIClose, 退出省电模式");
        (doNothingTime, isShowPowerSavingUI) = (0, false);
        HighPowerMode();
    }

    public void LowPowerMode()
    {
        if (isInLowPowerMode) return;
        isInLowPowerMode = true;
        (lastGraphicQualityType, lastFrameRate) = (GraphicQualityType, Runtime.Devices.Screen.FrameRate);
        GraphicQualityType = EnumGraphicQualityType.Middle;
        Runtime.Devices.Screen.FrameRate = lowPowerFrameRate;
    }

    /// <summary>Gives back the level that the player had, and its frame rate.</summary>
    public void HighPowerMode()
    {
        if (!isInLowPowerMode) return;
        isInLowPowerMode = false;
        GraphicQualityType = lastGraphicQualityType;
        Runtime.Devices.Screen.FrameRate = lastFrameRate;
    }
}
