/// <summary>Sees to it that boxes which wait for the player come one at a time, and leave him time to go on in between.</summary>
public sealed class PopUpManager : Singleton<PopUpManager>
{
    const float secondsAlone = 15;

    double aloneUntil;

    /// <summary>A pop-up, an offer or a question is open, or was just before.</summary>
    public bool IsAskedEnough => PopUps.IsAsked || Clock.Time < aloneUntil;

    public override void On_Update(float ElapsedSeconds)
    {
        if (PopUps.IsAsked) aloneUntil = Clock.Time + secondsAlone;
    }
}
