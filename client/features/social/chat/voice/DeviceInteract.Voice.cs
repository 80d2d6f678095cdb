/// <summary>A game whose window is put away counts as paused, and its voice messages wait. A lost focus doesn't count.</summary>
public sealed partial class DeviceInteract
{
    bool isPaused;

    protected override void OnStep()
    {
        if (Runtime.Devices.Screen.Hidden == isPaused) return;
        isPaused = !isPaused;
        ChatModule.Running?.PauseVoice(isPaused);
    }
}
