/// <summary>Starts what a quest shows when it is received or completed.</summary>
[Unlisted]
public sealed class MissionActionManager : Singleton<MissionActionManager>
{
    int started;

    /// <summary>Gives the action's key; they count from 0.</summary>
    public int EventTriggerType(int type, string strParam, Action? callback)
    {
        var action = new MissionActionData(started++, type, strParam, callback);
        action.EventTriggerType();
        return action.key;
    }
}
