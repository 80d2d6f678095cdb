/// <summary>A page of the pet's window.</summary>
public abstract class PetPageBase : ShownPage
{
    protected static PetManager Manager => PetManager.Instance;

    /// <summary>
    /// Looked up among the nodes above at each use; a page must therefore sit below a PetUI.
    /// </summary>
    protected PetUI Window => Node.GetAbove<PetUI>()!;

    protected static string LevelText(int level) => Lang.SomeLevel.With(level);

    protected void ListenWhileShown(string name, Action heard) => ListenWhileShown(name, _ => heard());
}
