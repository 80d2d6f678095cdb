/// <summary>A platform's call that waits for its moment.</summary>
public sealed record DeviceEventData(string data, Action<string> deviceEvent);
