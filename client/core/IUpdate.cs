/// <summary>Something that the application object updates every frame, in the order of <see cref="Order"/>.</summary>
public interface IUpdate
{
    EnumUpdateOrder Order { get; }
    void OnUpdate(float ElapsedSeconds);
}

/// <summary>In which of a frame's passes something is updated.</summary>
public enum EnumUpdateOrder { First = 1, Second, Third, Four }
