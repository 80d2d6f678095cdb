/// <summary>Something worked out from the tables: made when first asked for, and made anew once the tables have changed.</summary>
public sealed class FromTables<T>(Func<T> make)
{
    int version = -1;
    T value = default!;

    public T Value
    {
        get
        {
            if (version == PrototypeManager.Version) return value;
            value = make();
            version = PrototypeManager.Version;
            return value;
        }
    }
}
