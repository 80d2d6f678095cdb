/// <summary>A finger that drags the stick again and again, until the player steers by stick or keys.</summary>
public sealed class NoviceJoystickGuide : Component
{
    const float moving = 1, resting = .3f;      // seconds
    const int aboveOverlay = 1501;

    [Child("Hand")] readonly Node finger_Arrows = null!;
    [Child("Start")] readonly Node move_Start = null!;
    [Child("End")] readonly Node move_End = null!;

    Action? joyGuideComplete;
    CustomManager? steering;
    float time;

    public void PlayMove(Action complete) => (joyGuideComplete, time, Node.Active) = (complete, 0, true);

    protected override void OnEnabled()
    {
        steering = CustomManager.Instance;
        steering.BindMove(OnMove);
        steering.CustomJoystickInput?.Raise(aboveOverlay);
    }

    protected override void OnDisabled()
    {
        steering?.UnBindMove(OnMove);
        steering?.CustomJoystickInput?.Raise(null);
    }

    protected override void OnStep()
    {
        time = (time + Clock.Delta) % (moving + resting);
        finger_Arrows.LocalPosition = Vector3.Lerp(move_Start.LocalPosition, move_End.LocalPosition, Math.Min(1, time / moving));
    }

    void OnMove(Vector3 direction)
    {
        if (direction != Vector3.Zero) joyGuideComplete?.Invoke();
    }
}
