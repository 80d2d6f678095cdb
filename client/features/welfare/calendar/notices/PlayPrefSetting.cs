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

    /// <summary>Whether the player was asked to come to this opening; whatever he said, he isn't asked again.</summary>
    public static bool WasAsked(ActivityNotifyData activity) => Store.GetInt(AskedKey(activity.ActId)) == SecondOf(activity);

    public static void NoteAsked(ActivityNotifyData activity)
    {
        Store.SetInt(AskedKey(activity.ActId), SecondOf(activity));
        Store.Save();
    }

    static string AskedKey(int activityId) => $"{EntityManager.UserId}_ActivityAsked_{activityId}";

    static int SecondOf(ActivityNotifyData activity) => (int)(activity.StartTime / TimeSpan.MillisecondsPerSecond);

    /// <summary>A reminder is off until the player switches it on.</summary>
    public static bool GetActivityPushState(int activityId) => Store.GetInt(GetActivityPushKey(activityId)) == on;
}
