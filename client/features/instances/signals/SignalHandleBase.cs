/// <summary>Carries out one scripted action for the server, once.</summary>
public class SignalHandleBase
{
    object[] signalParams = [];

    /// <summary>It has nothing to do, or nothing more.</summary>
    public bool isFree { get; set; } = true;

    public virtual void OnUpdate() { }

    public virtual void SetParams(object[] parameters) => signalParams = parameters;

    public virtual void HandleSignal() { }

    /// <summary>Ends it unfinished.</summary>
    public virtual void Abort() => isFree = true;

    public int GetParamsLength() => signalParams.Length;

    public bool CheckParamsValid(int length) => length > 0 && signalParams.Length == length;

    public T? GetParam<T>(int index) => signalParams.ElementAtOrDefault(index) is T value ? value : default;
}
