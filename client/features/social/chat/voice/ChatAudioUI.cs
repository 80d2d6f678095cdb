/*
 * Opening the screen starts a recording through ChatModule and closing it ends the recording, so
 * OnLoad and OnRelease frame one voice message. OnUpdate runs the count-down and closes at zero.
 * The joystick's callback only sets the module's cancel mark and swaps the icons; the mark is read
 * when OnRelease stops the recording.
 */
using Engine.UI;

/// <summary>Records for as long as it is open, under a count-down. A swipe upwards throws the recording away.</summary>
public sealed class ChatAudioUI : BaseUI
{
    const int depth = 1000;

    [Child("ok")] readonly Node objOk = null!;
    [Child("cancel")] readonly Node objCancel = null!;
    [Child("time")] readonly Label lblTime = null!;
    [Child("bg2")] readonly Sprite spProgress = null!;

    ChatModule? cm;
    double startTime;
    int maxTime, shownSeconds;

    public override void OnLoad()
    {
        (cm, startTime, maxTime) = (ChatModule.Instance, Clock.Time, ChatModule.Common_Time_Audio);
        Node.Get<Panel>()!.Depth = depth;
        CustomManager.Instance.CustomJoystickInput?.ChatAudioCallback = callback;
        // The mark lives in the module and outlasts this screen, so one cancelled message would
        // discard the next without this.
        cm.IsCancelVoiceMsg = false;
        cm.MuteSound(true);
        cm.RecordVoice(true);
    }

    public override void OnUpdate(float deltaTime)
    {
        // After a swipe the count-down stands still.
        if (!objOk.Active) return;
        float left = (float)Math.Max(0, maxTime - (Clock.Time - startTime));
        // Rounded up: 9.2 seconds left show as "10s".
        int seconds = (int)MathF.Ceiling(left);
        if (seconds != shownSeconds) (shownSeconds, lblTime.Text) = (seconds, $"{seconds}s");
        spProgress.FillAmount = left / maxTime;
        if (left == 0) Close();
    }

    public override void OnRelease()
    {
        cm?.RecordVoice(false);
        cm?.MuteSound(false);
        if (CustomManager.Instance.CustomJoystickInput is { } input) (input.ChatAudioActive, input.ChatAudioCallback) = (false, null);
    }

    void callback() => (cm!.IsCancelVoiceMsg, objOk.Active, objCancel.Active) = (true, false, true);
}
