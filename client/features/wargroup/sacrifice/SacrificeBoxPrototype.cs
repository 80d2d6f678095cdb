/// <summary>A box that every member may open when the group's offerings reach its score.</summary>
public sealed partial class SacrificeBoxPrototype : BasePrototype
{
    public int score { get; private set; }

    /// <summary>The kind of what is in it, its row and its count.</summary>
    public int bid { get; private set; }
    public int reward { get; private set; }
    public int num { get; private set; }

    /// <summary>The tip for a box that is open already.</summary>
    public int msgId { get; private set; }

    protected override void OnLoadData(XmlRow element)
    {
        if (element.Ints("reward", XmlUtil.Commas) is [var kind, var id, var count])
            (bid, reward, num) = (kind, id, count);
    }
}
