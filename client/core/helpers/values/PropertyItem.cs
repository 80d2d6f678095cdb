/// <summary>Hears when one of its values changes.</summary>
public interface IDynamicProperty
{
    void DoPropertyChanged(int id, object? oldValue, object? newValue);

    PropertyItem? GetProperty(int id);
}

/// <summary>A value that tells its owner when another object takes its place.</summary>
public sealed class PropertyItem(int id, object? content)
{
    public int ID { get; } = id;

    public IDynamicProperty? Owner { get; set; }

    public object? Content
    {
        get => content;
        set
        {
            if (ReferenceEquals(content, value)) return;
            object? old = content;
            content = value;
            Owner?.DoPropertyChanged(ID, old, value);
        }
    }

    public void SetValueWithoutEvent(object? value) => content = value;
}
