/// <summary>A leg of a caravan's route. It begins at its NPC, and ends at that of the next.</summary>
public sealed partial class RunBusinessPathProtytype : BasePrototype
{
    public int group { get; private set; }
    [Row<SceneMapPrototype>] public int sceneId { get; private set; }
    public string[]? pos { get; private set; }
    [Row<NPCPrototype>] public int npcId { get; private set; }
    public int openLevel { get; private set; }

    /// <summary>0 or less at the route's end.</summary>
    [Row<RunBusinessPathProtytype>] public int nextId { get; private set; }

    /// <summary>What goods are worth on this leg, as a multiple of their price.</summary>
    public float pathPrice { get; private set; }

    [Text] public int PathDesId { get; private set; }

    /// <summary>The legs on which one may go on from here.</summary>
    [Row<RunBusinessPathProtytype>] public List<int> choiceId { get; private set; } = [];

    public string pathDes => GetString(PathDesId);

    public RunBusinessPathProtytype? Next => RunBusinessPathProtytype.Of(nextId);

    public IReadOnlyList<int>? GetchoiceId() => choiceId is [] ? null : choiceId;

    protected override void OnLoadData(XmlRow element)
    {
        pos = element.Text("pos") is { Length: > 0 } points ? points.Split('|') : null;
        if (pos is not null && nextId < 1) throw new FormatException("A leg with a way needs a nextId: it leads nowhere.");
    }
}
