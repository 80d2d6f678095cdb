using System.Collections;

/// <summary>For what the player is better told later than when the server sends it.</summary>
public static class RightMoment
{
    /// <summary>
    /// Calls as soon as the moment has come. Who has left the world by then, or plays another character, never hears of it.
    /// </summary>
    /// <param name="calm">For so many seconds it has to last: right after a talk or a quest the next one often begins.</param>
    public static void Await(Func<bool> hasCome, Action call, float calm = 0) =>
        Game.Instance.StartRoutine(Wait(EntityManager.UserId, hasCome, call, calm));

    static IEnumerator Wait(long user, Func<bool> hasCome, Action call, float calm)
    {
        double since = Clock.Time;
        while (!HasLasted())
        {
            yield return null;
            if (EntityManager.UserId != user) yield break;
        }
        call();

        bool HasLasted()
        {
            if (hasCome()) return Clock.Time - since >= calm;
            since = Clock.Time;
            return false;
        }
    }
}
