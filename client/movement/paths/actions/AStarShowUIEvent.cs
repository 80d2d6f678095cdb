/// <summary>A walk that the game takes for the player, and says so on the screen.</summary>
public class AStarShowUIEvent : AStarBaseEvent
{
    public override void Start() => StartWalking();
}
