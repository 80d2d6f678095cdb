/*
 * Builds model files from drafts and packs them together with the clips of their animators. Models
 * takes each draft in its sources and AddNamed just those that some lines name; both hand them to
 * Add, which has Make build each one through the shared Library. Read collects a file's drafts
 * line by line, and Animators packs clips without any model. Bytes does the writing for models and
 * clips, and for effects too.
 */
using Engine;

namespace Builder;

/// <summary>Makes models from recipes: figures with their bones and clips, weapons, wings, things on the ground.</summary>
public static class ModelStep
{
    /// <summary>
    /// Both are measured against the detail of 1 that the main mesh is built with.
    /// </summary>
    const float FarDetail = .6f, CloseDetail = 2;

    /// <summary>All models of a package; the clips that they move by come with them.</summary>
    public static void Models(IReadOnlyList<Source> sources, PackageWriter package) =>
        Add([.. sources.SelectMany(source => Read(source).Select(draft => (draft, source)))], new(sources[0]), package);

    /// <summary>The models that the second words of some lines name, wherever they are described.</summary>
    public static void AddNamed(IEnumerable<Line> lines, Source asking, Library library, PackageWriter package)
    {
        // A lookup allows the same name in several files, and the first one found is used. An
        // unknown name gives an empty group rather than an exception, so the line that asked can
        // be blamed.
        var all = asking.Under("models").Where(s => s.File.EndsWith(".model")).SelectMany(Read).ToLookup(draft => draft.Name);
        Add([.. lines.DistinctBy(line => line.Words[1])
            .Select(line => (all[line.Words[1]].FirstOrDefault() ?? throw line.Wrong($"No model is called {line.Words[1]}."), asking))],
            library, package);
    }

    static void Add(List<(ModelDraft Draft, Source Source)> models, Library library, PackageWriter package)
    {
        var made = new byte[models.Count][];
        // Each model writes only its own slot, and the package is filled afterwards by one thread
        // in the order of the list. The Library is used by several threads at once here, so
        // whatever it does while building has to bear that.
        Parallel.For(0, made.Length, i => made[i] = Bytes(Make(models[i].Draft, library).Write));
        for (int i = 0; i < made.Length; i++) package.Add("model", models[i].Draft.Name, models[i].Source.File, made[i]);
        // Models that share an animator bring its clips once, under the source of the first of
        // them.
        foreach (var (draft, source) in models.Where(m => m.Draft.Moves is not null).DistinctBy(m => m.Draft.Moves!.Value.Name))
            AddClips(library, draft.Moves!.Value.Name, draft.Moves.Value.Line, source, package);
    }

    /// <summary>The animators as assets of their own, for figures that change theirs.</summary>
    public static void Animators(IReadOnlyList<Source> sources, PackageWriter package)
    {
        // One library serves all sources and is made from the first, so the list must not be
        // empty.
        var library = new Library(sources[0]);
        foreach (var source in sources)
            foreach (var line in Line.Read(source).Where(line => line.First == "animator"))
                AddClips(library, line.Word(1, "The animator's name"), line, source, package);
    }

    static void AddClips(Library library, string name, Line asked, Source source, PackageWriter package) =>
        package.Add("clips", name, source.File, Bytes(writer => FigureFile.Write(writer, library.Animators.Find(name, asked))));

    public static IEnumerable<ModelDraft> Read(Source source)
    {
        var drafts = new Dictionary<string, ModelDraft>();
        ModelDraft? draft = null;
        foreach (var line in Line.Read(source))
            if (line.First == "model")
            {
                string name = line.Word(1, "The model's name");
                // The draft is stored before its lines are read. As drafts is also what "like"
                // searches, a model can only take over from one above it in the same file.
                if (!drafts.TryAdd(name, draft = new(name, line))) throw line.Wrong($"The model {name} is there already.");
            }
            else if (draft is null) throw line.Wrong("A file of models starts with: model NAME.");
            else draft.Add(line, drafts);
        return drafts.Values;
    }

    public static ModelFile Make(ModelDraft draft, Library library)
    {
        if (draft.Pieces.Count == 0) throw draft.Line.Wrong($"The model {draft.Name} has no pieces.");
        // A model without bones has no skeleton; it then gets no far mesh and no animator's name,
        // and its head size has no effect.
        var skeleton = draft.Bones is { } bones ? library.Skeletons.Find(bones.Name, bones.Line).Skeleton : null;
        skeleton = skeleton?.WithLarger("head", draft.Head);
        float scale = draft.Bones?.Scale ?? 1;
        try
        {
            // The far and close meshes are built first, since the main one takes them in.
            var mesh = Build(1, skeleton is null ? null : Build(FarDetail), Build(CloseDetail));
            // The capsule is written unscaled: .4 by 1.8 at a scale of 1.5 becomes .6 by 2.7.
            return new(mesh, skeleton is null ? "" : draft.Moves?.Name ?? "", draft.Capsule.Radius * scale, draft.Capsule.Height * scale);
        }
        catch (InvalidOperationException e) { throw draft.Line.Wrong($"The model {draft.Name} is too fine. {e.Message}"); }

        Mesh Build(float detail, Mesh? far = null, Mesh? close = null) =>
            library.Build(draft.Pieces, draft.Paints, skeleton, scale, detail, far, close);
    }

    public static byte[] Bytes(Action<BinaryWriter> write)
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        write(writer);
        return stream.ToArray();
    }
}
