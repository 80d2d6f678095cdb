/// <summary>An NPC's way into the dungeon that the row names.</summary>
public class InteractConditionDungeon : InteractConditionBase
{
    protected List<int> Ids => [.. XmlUtil.ParseString<int>(InteractData.StrParam, XmlUtil.Commas)];

    protected IEnumerable<DungeonPrototype> Dungeons => Ids.Select(DungeonPrototype.Of).OfType<DungeonPrototype>();

    protected static int Level => EntityManager.User?.level ?? 0;

    public override bool CanInteract() => true;

    public override void ExcuteSomthing()
    {
        if (Number is { } id) TryEnter(id);
        CloseUI();
    }

    protected static void TryEnter(int id) => DungeonModule.CheckEnterDungeon(id, yes =>
    {
        if (!yes) return;
        DungeonModule.SendDungeonEnter(id, DungeonModule.Enter);
        CloseUI();
    });
}

/// <summary>Of several dungeons the first that suits the player's level, else the first of all.</summary>
public sealed class InteractConditionLevelDungeon : InteractConditionDungeon
{
    public override void ExcuteSomthing()
    {
        if (Ids is not [var first, ..]) LogCtrl.Debug(" Not Find  : " + InteractData.StrParam);
        else TryEnter(Dungeons.FirstOrDefault(row => row.Level <= Level && Level <= row.levelMax)?.PrototypeId ?? first);
    }
}

/// <summary>Asks the team about the hardest of several dungeons that the captain's level reaches.</summary>
public sealed class InteractConditionTeamDungeon : InteractConditionDungeon
{
    public override void ExcuteSomthing()
    {
        if (Dungeons.Where(row => row.Level > 0 && row.Level <= Level).MaxBy(row => row.Level) is not { PrototypeId: var id }) return;
        DungeonModule.CheckEnterDungeon(id, yes =>
        {
            if (yes) TeamConfirmModule.SendCGMakeTeamConfirm(EnumConfirmType.TeamDungeon, id);
            CloseUI();
        });
    }
}
