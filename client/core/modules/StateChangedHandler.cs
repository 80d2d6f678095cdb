/// <summary>
/// Is called once State holds newState, just before the module's own OnStateChange.
/// </summary>
public delegate void StateChangedHandler(object sender, EnumObjectState newState, EnumObjectState oldState);
