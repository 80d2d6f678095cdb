/// <summary>A cell of a grid that is filled with data.</summary>
public abstract class UIFrameTemplate : Component
{
    /// <summary>The cell has come alive.</summary>
    public abstract void OnAwake();

    public abstract void Refresh(object? data);
    public virtual void SetSelect(bool select) { }

    protected override void OnWake() => OnAwake();
}
