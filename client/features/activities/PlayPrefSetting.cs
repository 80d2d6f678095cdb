/// <summary>The reminders of the activity calendar: a switch for each activity and player.</summary>
public static class PlayPrefSetting
{
    const int on = 0, off = 100;

    public static string GetActivityPushKey(int activityId) => $"{EntityManager.UserId}_ActivityPush_{activityId}";

    public static void SetActivityPushState(int activityId, bool push) => Store.SetInt(GetActivityPushKey(activityId), push ? on : off);

    /// <summary>Whether the reminder is switched off.</summary>
    public static bool GetActivityPushState(int activityId) => Store.GetInt(GetActivityPushKey(activityId)) == off;
}
