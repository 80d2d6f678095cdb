using System.Collections;

/// <summary>For what the player is better told later than when the server sends it.</summary>
public static class RightMoment
{
    /// <summary>Calls as soon as the moment has come. Who has left the world by then, or plays another character, never hears of it.</summary>
    public static void Await(Func<bool> hasCome, Action call) => Game.Instance.StartRoutine(Wait(EntityManager.UserId, hasCome, call));

    static IEnumerator Wait(long user, Func<bool> hasCome, Action call)
    {
        while (!hasCome())
        {
            yield return null;
            if (EntityManager.UserId != user) yield break;
        }
        call();
    }
}
