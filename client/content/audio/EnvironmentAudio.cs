/// <summary>The sound of a place in a scene: water, a fire, birds.</summary>
public sealed class EnvironmentAudio : Component
{
    long realAudioID;

    /// <summary>A row of the audio table.</summary>
    [Setting] public int audioID;

    protected override void OnStart() => realAudioID = AudioManager.Instance.PlayAudio(audioID, Node);

    protected override void OnDestroyed() => AudioManager.Instance.StopAudio(realAudioID);
}
