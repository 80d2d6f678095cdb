/// <summary>Lets the awards of a sweep float by: a floor each second, and its things one after the other.</summary>
public sealed class SweepTips
{
    const float secondsPerFloor = 1, secondsPerThing = .2f;

    readonly Queue<SweepAward> _queuePlay = [];
    readonly Queue<ItemData> _queuePlaySin = [];
    double lastFloorAt = double.NegativeInfinity;
    float waited;

    public void Play(IEnumerable<SweepAward> awards)
    {
        _queuePlay.Clear();
        _queuePlaySin.Clear();
        foreach (var award in awards) _queuePlay.Enqueue(award);
    }

    public void Step()
    {
        if (Clock.RealTime - lastFloorAt > secondsPerFloor && _queuePlay.TryDequeue(out var floor))
        {
            foreach (var thing in floor.itemDataList) _queuePlaySin.Enqueue(thing);
            lastFloorAt = Clock.RealTime;
        }
        if (_queuePlaySin.Count == 0 || (waited += Clock.RealDelta) <= secondsPerThing) return;
        waited = 0;
        Show(_queuePlaySin.Dequeue());
    }

    static void Show(ItemData thing)
    {
        if ((EnumBID)thing.Bid is not (EnumBID.Money or EnumBID.Item or EnumBID.Equip))
        {
            LogCtrl.Error(" GameReward Type  Error ,Not Support " + thing.Bid);
            return;
        }
        string? name = Utilities.GetItemDataInfo(thing.Bid, thing.Sid, thing.Num)?.Name;
        MessageTipsManager.Instance.ShowMessageForType(EnumMessageTipsChannel.Middle, $"{name} X {thing.Num}");
    }
}
