/// <summary>The reminders of the activity calendar: a switch for each activity and player.</summary>
public static class PlayPrefSetting
{
    const int on = 100, off = 0;

    public static string GetActivityPushKey(int activityId) => $"{EntityManager.UserId}_ActivityPush_{activityId}";

    public static void SetActivityPushState(int activityId, bool push)
    {
        Store.SetInt(GetActivityPushKey(activityId), push ? on : off);
        Store.Save();
    }

    /// <summary>A reminder is off until the player switches it on.</summary>
    public static bool GetActivityPushState(int activityId) => Store.GetInt(GetActivityPushKey(activityId)) == on;
}
