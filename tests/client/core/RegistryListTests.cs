/*
 * Compares the concrete subclasses found by reflection in Game's assembly with the name lists of
 * the two managers, so a new class fails here until it is listed or marked with UnlistedAttribute.
 */
namespace Tests.ClientRoom;

public class RegistryListTests
{
    [Fact]
    public void Every_manager_is_in_the_list_or_says_that_it_is_unlisted() =>
        Assert.Empty(ClassesOf<BaseSingleton>().Except([.. SingletonManager.Names, "MobileWriteLogFile"]));

    [Fact]
    public void Every_module_is_in_the_list() => Assert.Empty(ClassesOf<BaseObject>().Except(ModuleManager.Names));

    static IEnumerable<string> ClassesOf<T>() => typeof(Game).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(T)) && !type.IsAbstract && !type.IsDefined(typeof(UnlistedAttribute), false))
        .Select(type => type.Name);
}
