/// <summary>A fragment of the guide: steps that belong together. Each of them runs only once.</summary>
public sealed class NoviceGuideInfo
{
    readonly Dictionary<int, NoviceGuideBaseLogic> guideLogicDict = [];

    public NoviceGuideInfo(int fragmentId)
    {
        foreach (var row in GuideClientPrototype.All.Where(row => row.guideFragment == fragmentId))
            if (NoviceGuideBaseLogic.CreateLogic(row) is { } logic) guideLogicDict[row.PrototypeId] = logic;
    }

    public int noviceguideId { get; private set; } = -1;

    /// <summary>None while no step runs.</summary>
    public NoviceGuideBaseLogic? guideLogic { get; private set; }

    public void OnExcute(int noviceId)
    {
        noviceguideId = noviceId;
        guideLogicDict.Remove(noviceId, out var logic);
        guideLogic = logic;
        logic?.OnExcute();
    }

    public void OnStop() => guideLogic = null;
}
