/*
 * Takes the rows that could be read and yields a fault for each place where a script would stop.
 * Faults first collects the ids of functions and movies from all rows, so that a row may refer to
 * a later one, and then goes through the rows again and picks the check by their class. ButtonsIn
 * searches the text of the screens for button ids, and runs only once a guide step needs it.
 */
using System.Text.RegularExpressions;

namespace Builder;

/// <summary>Finds events, cut-scenes and steps of the guide at which a script would be stuck.</summary>
static partial class ScriptRows
{
    public static IEnumerable<SourceException> Faults(List<(TableRow Row, BasePrototype Read)> rows, IEnumerable<Source> assets)
    {
        const int movie = 3;
        var functions = rows.Select(row => row.Read).OfType<DungeonEventFuncPrototype>()
            .ToDictionary(function => $"{function.PrototypeId}");
        var movies = rows.Select(row => row.Read).OfType<CutscenePrototype>().Select(scene => $"{scene.PrototypeId}").ToHashSet();
        HashSet<string>? buttons = null;
        foreach (var (row, read) in rows)
            switch (read)
            {
                case DungeonEventPrototype step:
                    foreach (string id in step.Func.Concat(step.ServerFunc).Where(id => !functions.ContainsKey(id)))
                        yield return row.Wrong("func", $"There is no DungeonEventFunc {id}.");
                    if (step is { IsRunByServer: false, Func: [] })
                        yield return row.Wrong("funcclient", "Without a function it never ends.");
                    // An unknown id becomes null here and OfType drops it, so it isn't reported a
                    // second time.
                    foreach (var function in step.Func.Select(functions.GetValueOrDefault).OfType<DungeonEventFuncPrototype>())
                        if (DungeonModule.GetDungeonSignalClassName(function.Type) == "")
                            yield return row.Wrong("funcclient", $"No client plays a function of the type {function.Type}.");
                    break;
                // A function without parameters gives an empty string, which is no movie's id, so
                // it is reported as well.
                case DungeonEventFuncPrototype { Type: (int)DungeonSignalAffectType.DSAT_PLAY_CUTSCENE } function
                    when !movies.Contains(function.Params.FirstOrDefault("")):
                    yield return row.Wrong("param", "There is no such Movie.");
                    break;
                case MissionPrototype { playType: movie } quest when !movies.Contains(quest.playbackParameters):
                    yield return row.Wrong("playbackParameters", $"There is no Movie {quest.playbackParameters}.");
                    break;
                // The first case that fits wins, so a step of an unknown kind gets this fault
                // alone and its button isn't looked up.
                case GuideClientPrototype guide when guide.Kind == NoviceGuideLogicEnum.Guide_LogicNone || !Enum.IsDefined(guide.Kind):
                    yield return row.Wrong("guideType", "The kinds of steps are 1 to 6.");
                    break;
                case GuideClientPrototype { Kind: NoviceGuideLogicEnum.Guide_LogicNewFeatureOpen, taskId: > 0, IsInBar: false }:
                    yield return row.Wrong("buttonSystemId", "A function that waits for a quest needs the group 1, 2, 3 or 5.");
                    break;
                // Of several buttons, as in 12|15, only the first, 12, is looked up. The set is
                // built once and kept for later steps.
                case GuideClientPrototype { EndsByAnyClick: false } guide
                    when !(buttons ??= ButtonsIn(assets)).Contains(guide.buttonId.Split('|')[0]):
                    yield return row.Wrong("buttonId", $"No screen has a button {guide.buttonId}.");
                    break;
            }
    }

    static HashSet<string> ButtonsIn(IEnumerable<Source> assets) =>
    [
        .. assets.Where(source => source.File.Split('/')[0] is "screens" or "controls" or "parts")
            .SelectMany(source => ButtonId().Matches(source.Text)).Select(found => found.Groups[1].Value),
    ];

    /// <summary>
    /// At least one character is needed, so an empty buttonId in a screen adds no button.
    /// </summary>
    [GeneratedRegex("buttonId=\"([^\"]+)\"")]
    private static partial Regex ButtonId();
}
