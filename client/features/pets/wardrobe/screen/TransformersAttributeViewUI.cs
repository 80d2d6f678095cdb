using Engine.UI;

/// <summary>What a look adds to its owner, in the grid of its node. One that runs out adds nothing.</summary>
public sealed class TransformersAttributeViewUI : Component
{
    const int mostLines = 7;

    public void Init(ISurfaceUIable surface)
    {
        var gains = surface.GetPrototype() is { timeLimit: < 1 } row and not TransformersPrototype ? row.Attributes : [];
        Node.Get<Grid>()!.Show(gains.Take(mostLines),
            (Label line, KeyValuePair<int, int> gain) => line.Text = $"{CharacterHelp.GetAttributeName(gain.Key)} +{gain.Value}");
    }
}
