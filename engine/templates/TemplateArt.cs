using System.Numerics;

namespace Engine;

/// <summary>What templates may show.</summary>
/// <param name="Atlases">For each sprite the atlas that it is in.</param>
/// <param name="SizeOf">A sprite's own size, in units.</param>
/// <param name="Textures">The names of all textures.</param>
public sealed record TemplateArt(IReadOnlyDictionary<string, string> Atlases, Func<string, Vector2> SizeOf, IReadOnlySet<string> Textures);
