using Engine;

namespace Builder;

/// <summary>What recipes build on: the pieces, skeletons, clips and animators of assets/models.</summary>
public sealed class Library
{
    readonly PieceBook pieces;

    public Library(Source asking)
    {
        pieces = new(asking.Under("models/pieces"));
        Skeletons = new(asking.Under("models/skeletons"));
        Animators = new(asking.Under("models/animators"), new(asking.Under("models/clips"), Skeletons));
    }

    public SkeletonBook Skeletons { get; }
    public AnimatorBook Animators { get; }

    /// <summary>Puts pieces together to one mesh; a figure larger than its recipe takes its skeleton with it.</summary>
    public Mesh Build(IEnumerable<(string Name, Line Line)> names, Dictionary<string, Paint> paints,
        Skeleton? skeleton = null, float scale = 1, float detail = 1, Mesh? far = null, Mesh? close = null)
    {
        var shape = new Shape { Detail = detail };
        var maker = new PieceMaker(pieces, shape, new(paints), skeleton);
        foreach (var (name, line) in names) maker.Draw(name, line);
        return shape.Build(skeleton, scale, far, close: close);
    }

    /// <summary>A piece as a thing that stands in the landscape.</summary>
    public Shape Draw(string name, Line asked, Dictionary<string, Paint> paints, Foliage foliage = Foliage.Full, float detail = 1)
    {
        var shape = new Shape { Detail = detail, Foliage = foliage };
        new PieceMaker(pieces, shape, new(paints)).Draw(name, asked);
        return shape;
    }
}
