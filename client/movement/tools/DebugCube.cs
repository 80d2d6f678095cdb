/// <summary>A plain cube as large as its node's scale.</summary>
public sealed class DebugCube : EffectSource
{
    public Colour Colour { get; set; } = Colour.White;

    public static DebugCube Make(string name, Node? parent, Vector3 position, Vector3 size) =>
        new Node(name, parent) { Position = position, LocalScale = size }.Add<DebugCube>();

    public override void Draw(EffectBuffer buffer)
    {
        // The scale's length is the cube's full diagonal, so a large cube isn't dropped too early:
        // one of (.8, .3, .8) is drawn up to about 61.17 metres.
        if (Vector3.Distance(buffer.Eye, Node.Position) < MapTools.Sight + Node.LocalScale.Length())
            buffer.Box(Node.Position, Node.LocalScale, Colour);
    }
}
