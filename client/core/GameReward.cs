using System.Diagnostics.CodeAnalysis;
using System.Globalization;

/// <summary>One reward or cost: so many of a thing.</summary>
/// <param name="type">The kind of thing: money, an item, a piece of equipment.</param>
/// <param name="id">Which thing of its kind; 0 when the kind says it all.</param>
/// <param name="bindId">The item's bound variant, which counts as the same thing; 0 when there is none.</param>
public sealed partial class GameReward(int type, int id, int count, int bindId = 0)
{
    const int item = 4000;

    public int Type { get; private set; } = type;
    public int ID { get; private set; } = id;
    public int Count { get; private set; } = count;
    public int BindID { get; private set; } = bindId;

    public void SetRewardData(int type, int id, int count, int bindId = 0)
    {
        Type = type;
        ID = id;
        Count = count;
        BindID = bindId;
    }

    public void ChangeCount(int count) => Count = count;

    /// <summary>Whether both are the same thing, whatever their counts.</summary>
    public bool EqualsReward([NotNullWhen(true)] GameReward? obj) =>
        obj is not null && Type == obj.Type && (ID != 0 && ID == obj.ID || BindID != 0 && BindID == obj.BindID);

    /// <summary>Adds up the rewards that are the same thing, in a new list; those without an id stay apart.</summary>
    public static List<GameReward>? CombineListReward(List<GameReward>? rewards)
    {
        if (rewards is null or []) return null;
        var sums = new List<GameReward>();
        foreach (var reward in rewards)
        {
            if (sums.Find(s => s.EqualsReward(reward)) is { } same) same.Count += reward.Count;
            else sums.Add(new GameReward(reward.Type, reward.ID, reward.Count));
        }
        return sums;
    }

    public override string ToString() => $"Type : {Type}  ID:{ID}  BindID : {BindID}  Count : {Count}";

    static int Number(string field) => int.Parse(field, NumberStyles.Integer, CultureInfo.InvariantCulture);

    static void LogError(string text) => LogCtrl.Error(text);
}
