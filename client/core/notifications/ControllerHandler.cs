/// <summary>
/// Hears a notification. Two handlers are equal when they call the same function on the same object, so subscribe and
/// unsubscribe with a member function, never with a lambda.
/// </summary>
public delegate void ControllerHandler(Notification notify);
