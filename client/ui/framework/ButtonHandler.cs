/// <summary>The handler of one event of a button, with the two values that it gets back on every call.</summary>
public sealed class ButtonHandler
{
    public OnTouchButtonHandler? eventOnTouchButtonHandler { get; private set; }
    public object? handlerParam1 { get; private set; }
    public object? handlerParam2 { get; private set; }

    public void SetHander(OnTouchButtonHandler? handler, object? param1, object? param2) =>
        (eventOnTouchButtonHandler, handlerParam1, handlerParam2) = (handler, param1, param2);

    public void DestroyHandler() => eventOnTouchButtonHandler = null;

    public void HandlerCallback(ButtonScript button, object? args) =>
        eventOnTouchButtonHandler?.Invoke(button, args, handlerParam1, handlerParam2);
}
