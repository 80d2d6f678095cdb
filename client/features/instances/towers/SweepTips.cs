/// <summary>Lets the awards of a sweep float by: a floor each second, and its things one after the other.</summary>
public sealed class SweepTips
{
    /// <summary>Seconds for a floor, and for a thing.</summary>
    const float _intervalPlay = 1, secondsPerThing = .2f;

    readonly Queue<SweepAward> _queuePlay = [];
    readonly Queue<ItemData> _queuePlaySin = [];
    /// <summary>When the last floor came, and the seconds since the last thing.</summary>
    double _tempTime = double.NegativeInfinity;
    float _tempTimeSin;

    public void Play(IEnumerable<SweepAward> awards)
    {
        _queuePlay.Clear();
        _queuePlaySin.Clear();
        foreach (var award in awards) _queuePlay.Enqueue(award);
    }

    public void Step()
    {
        if (Clock.RealTime - _tempTime > _intervalPlay && _queuePlay.TryDequeue(out var floor))
        {
            foreach (var thing in floor.itemDataList) _queuePlaySin.Enqueue(thing);
            _tempTime = Clock.RealTime;
        }
        if (_queuePlaySin.Count == 0 || (_tempTimeSin += Clock.RealDelta) <= secondsPerThing) return;
        _tempTimeSin = 0;
        if (OutItemInfo(_queuePlaySin.Dequeue(), out string name, out long num))
            MessageTipsManager.Instance.ShowMessageForType(EnumMessageTipsChannel.Middle, $"{name} X {num}");
    }

    static bool OutItemInfo(ItemData thing, out string name, out long num)
    {
        bool isKnown = (EnumBID)thing.Bid is EnumBID.Money or EnumBID.Item or EnumBID.Equip;
        if (!isKnown) LogCtrl.Error(" GameReward Type  Error ,Not Support " + thing.Bid);
        name = isKnown ? Utilities.GetItemDataInfo(thing.Bid, thing.Sid, thing.Num)?.Name ?? "" : "";
        num = thing.Num;
        return isKnown;
    }
}
