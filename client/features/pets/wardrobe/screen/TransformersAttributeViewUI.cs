using Engine.UI;

/// <summary>What a look adds to its owner, in the grid of its node. One that runs out adds nothing.</summary>
public sealed class TransformersAttributeViewUI : Component
{
    const int mostLines = 7;

    public void Init(AppearancePrototype row) => Node.Get<Grid>()!.Show(row.timeLimit < 1 ? row.Attributes.Take(mostLines) : [],
        (Label line, KeyValuePair<int, int> gain) => line.Text = $"{CharacterHelp.GetAttributeName(gain.Key)} +{gain.Value}");
}
