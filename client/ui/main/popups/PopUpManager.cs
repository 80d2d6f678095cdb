/// <summary>Knows since when the player has nothing before him and is led nowhere: then a window may come by itself.</summary>
public sealed class PopUpManager : Singleton<PopUpManager>
{
    /// <summary>What waits comes one at a time, and leaves him time to go on in between.</summary>
    const float secondsAlone = 15;

    double freeFrom;

    public bool IsFree => Clock.Time >= freeFrom && !PopUps.IsBusy && !IsOccupied && PopUps.IsHandAtRest;

    static bool IsOccupied => Screens.HasMutexUI || MapTitleUI.IsOpen || PopUps.IsOnHisWay;

    public override void On_Update(float ElapsedSeconds)
    {
        float pause = PopUps.IsAsked ? secondsAlone : IsOccupied ? PopUps.SecondsBetween : 0;
        if (pause > 0) freeFrom = Math.Max(freeFrom, Clock.Time + pause);
    }
}
