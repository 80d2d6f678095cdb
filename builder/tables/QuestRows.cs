/*
 * Checks each quest among the read rows and yields a fault for a logic class that is missing or
 * can't be created, a talk that doesn't exist, or a hand-in without words.
 */
namespace Builder;

/// <summary>Finds quests at which a player would be stuck.</summary>
static class QuestRows
{
    public static IEnumerable<SourceException> Faults(List<(TableRow Row, BasePrototype Read)> rows)
    {
        var lines = rows.Select(row => row.Read).OfType<MissionTalkPrototype>().Select(line => line.PrototypeId).ToHashSet();
        foreach (var (row, read) in rows)
        {
            if (read is not MissionPrototype quest) continue;
            var logic = typeof(MissionBaseLogic).Assembly.GetType(quest.logicName.Trim());
            if (logic is not { IsAbstract: false } || !logic.IsSubclassOf(typeof(MissionBaseLogic)))
                yield return row.Wrong("logicName", $"There is no logic {quest.logicName}.");
            // A dialogue quest without numbers gets the default 0, which is looked up like the
            // others, so it is reported too unless a talk has the id 0.
            if (logic == typeof(MissionLogic_Dialogue))
                foreach (int line in quest.Numbers(group: 1).DefaultIfEmpty().Where(line => !lines.Contains(line)))
                    yield return row.Wrong("completeParams", $"There is no MissionTalk {line}.");
            if (quest is { completeNpcId: > 0, completeTalk: [] } && quest.NotCompleteTargetId != quest.CompleteTargetId)
                yield return row.Wrong("completeTalk", "Who takes a quest back needs something to say.");
        }
    }
}
