/*
 * Reads the model recipes that packages.xml asks for and makes figures straight from them. The
 * drafts are read once for each ModelBook, so a new one is needed to see recipes saved since; Make
 * then finds a draft by name and builds it with the shared Library.
 */
using Builder;
using Engine;

namespace Tests.Pages;

/// <summary>All models, made from their recipes without a package between.</summary>
sealed class ModelBook
{
    static readonly Source asking = new Sources(Path.Combine(Pictures.Root(), "assets")).Get("packages.xml");

    readonly List<(ModelDraft Draft, string File)> drafts =
    [
        .. asking.Under("models").Where(source => source.File.EndsWith(".model"))
            .SelectMany(source => ModelStep.Read(source).Select(draft => (draft, source.File))),
    ];

    public Library Library { get; } = new(asking);

    public IEnumerable<(string Name, string File)> All => drafts.Select(model => (model.Draft.Name, model.File));

    public Node Make(string name, Node? parent = null)
    {
        // Throws for an unknown name; of two alike, the first wins.
        var draft = drafts.First(model => model.Draft.Name == name).Draft;
        return ModelStep.Make(draft, Library).Make(name, parent, animator => Library.Animators.Find(animator, draft.Line));
    }
}
