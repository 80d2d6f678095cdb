/// <summary>Hears of a button's event.</summary>
/// <param name="args">What the event brings along; none for a click.</param>
/// <param name="param1">The first value that was given when the handler was set.</param>
public delegate void OnTouchButtonHandler(ButtonScript button, object? args, object? param1, object? param2);
