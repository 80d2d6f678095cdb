/// <summary>Finds the classes that the lists of managers and modules name, so that a feature joins by having its class.</summary>
static class GameClasses
{
    /// <summary>The classes of that kind with these names, in the order of the names.</summary>
    public static Type[] Named<TKind>(string[] names)
    {
        var classes = typeof(GameClasses).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(TKind))).ToLookup(type => type.Name);
        return [.. names.SelectMany(name => classes[name])];
    }
}
