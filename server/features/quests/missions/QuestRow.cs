namespace Server;

/// <summary>The line or round that a quest belongs to.</summary>
public enum QuestKind { Main, Side, Ghost, Team, Treasure, WarGroup, Identity, Novitiate }

/// <summary>What a quest asks for: the end of its logic's name.</summary>
public enum Goal { Dialogue, FindPath, UseProp, LookingItem, Level, QiGong, Identity, Collection, KillMonster, KillMonsterCamp, FBInstance }

/// <summary>A place in a scene, "scene|x,y,z"; scene 0 for none.</summary>
public readonly record struct Spot(int Scene, Vector2 At)
{
    /// <summary>Metres; a walk ends short of its goal, and the server hears of it late.</summary>
    const float reach = 10;

    public static Spot Parse(string text) =>
        text.Split('|') is [var scene, var at] ? new(Columns.Read<int>(scene), Columns.Read<Vector2>(at)) : default;

    public bool IsSceneOf(Player player) => player.Place?.Scene.Id == Scene;

    public bool IsNear(Player player) => IsSceneOf(player) && player.DistanceTo(At) <= reach;
}

/// <summary>A quest: who may take it, what it asks and what it pays.</summary>
/// <param name="ExclusiveRewards">"profession,kind,id,count", with 0 for every profession.</param>
[Table("Mission")]
public sealed record QuestRow(
    int Id, [Column("type")] QuestKind Kind, string LogicName, int LevelLimit, int NextId, string CompleteParams,
    [Column("notCompletePosition")] Spot Work, [Column("completePosition")] Spot HandIn,
    int CompleteNpcId, int NotCompleteTargetId, int CompleteTargetId,
    long RewardExp, long SkillExp, int[] RewardMoney, Goods RewardList, int[][] ExclusiveRewards)
{
    public Goal Goal { get; } = Enum.Parse<Goal>(LogicName[(LogicName.IndexOf('_') + 1)..]);

    public int[] Numbers { get; } = Columns.Read<int[]>(CompleteParams.Split('|')[0]);

    public bool IsOfRound => Kind is >= QuestKind.Ghost and <= QuestKind.WarGroup;

    /// <summary>Items were given to the NPC already.</summary>
    public bool IsHandedInAtNpc => CompleteNpcId > 0 && NotCompleteTargetId != CompleteTargetId && Goal != Goal.LookingItem;

    /// <summary>How many are to be killed or gathered.</summary>
    public int Count => Goal is Goal.KillMonster or Goal.Collection ? Numbers.ElementAtOrDefault(1) : Numbers.LastOrDefault();

    public Goods RewardFor(int profession)
    {
        var own = ExclusiveRewards.Where(entry => entry[0] == 0 || entry[0] == profession);
        var money = RewardMoney is [var currency, var amount] ? Goods.Money((Stat)currency, amount) : Goods.None;
        Goods pieces = [.. own.Select(entry => new Good((EnumBID)entry[1], entry[2], entry[3]))];
        return pieces + RewardList + money + Goods.Money(Stat.SkillExp, SkillExp) + Goods.Exp(RewardExp);
    }
}
