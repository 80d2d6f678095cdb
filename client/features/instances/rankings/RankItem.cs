/*
 * Arranges a ranking row according to the kind of list in row.ShowTitle. RankLine draws the place,
 * portrait and name, Columns picks up to three further texts, and Init puts them in position. A
 * null text hides its column. Init sets text, place, visibility and colour each time, so a row can
 * be reused for a list of another kind.
 */
using Engine.UI;
using static RankColumns;

/// <summary>A row of the rankings screen, with the columns of its list.</summary>
public sealed class RankItem : Component
{
    /// <summary>Where the columns stand. The lists of pets and war groups name those first, and the player after them.</summary>
    const float nameFirst = -200, nameSecond = 30, gangFirst = -220, gangSecond = 80, beforeLast = 220, last = 340;

    [Child("nameObject")] readonly Node TranName = null!;
    [Child("gang")] readonly Label LblGang = null!;
    [Child("level")] readonly Label LblLevel = null!;
    [Child("fight")] readonly Label LblFight = null!;

    /// <summary>
    /// The gang label's first colour, saved before Init can overwrite it. Without it a row once
    /// used for a Custom list couldn't get that colour back.
    /// </summary>
    Colour? groupInk;

    public void Init(int index, RankInfo info, RankPrototype row, bool own)
    {
        Node.Get<RankLine>()!.Show(index, info);
        var (gang, level, fight) = Columns(row.ShowTitle, info);
        // Only the player's own row takes the festival's count; for other lists, or without the
        // festival's data, the text from Columns stays.
        if (own && GiftsSoFar(row.Id) is { } gifts) gang = $"{gifts}";
        bool gangLeads = row.ShowTitle is Pet or WarGroup;
        MoveTo(TranName, gangLeads ? nameSecond : nameFirst);
        Show(LblGang, gang, gangLeads ? gangFirst : row.ShowTitle == Custom ? last : gangSecond);
        groupInk ??= LblGang.Colour;
        LblGang.Colour = row.ShowTitle == Custom ? LblLevel.Colour : groupInk.Value;        // there it holds a count
        // The last filled column stands at the outer edge: a Level list has no fight text, so its
        // level goes to 340, while a WarGroup list has both, at 220 and 340.
        Show(LblLevel, level, fight is null ? last : beforeLast);
        Show(LblFight, fight, last);
    }

    /// <summary>
    /// Null means that the list has no such column, and an unknown kind yields three nulls. A tower
    /// or arena rank without a row gives Nothing instead, so its column stays visible.
    /// </summary>
    static (string? Gang, string? Level, string? Fight) Columns(RankColumns columns, RankInfo info) => columns switch
    {
        Level => (info.WarGroupName, LevelText(info), null),
        Power => (info.WarGroupName, null, $"{info.BattleNum}"),
        Pet => (PetName(info.PetId), null, $"{info.PetBattleNum}"),
        WarGroup => (info.WarGroupName, $"{info.WarGroupLevel}", $"{info.WarGroupBattleNum}"),
        Tower => (info.WarGroupName, ClimbTowerPrototype.Of(info.ClimbPassId)?.Name ?? Nothing, null),
        TeamTower => (info.WarGroupName, TeamTowerPrototype.Of(info.TeamClimbPassId)?.LayerName ?? Nothing, null),
        Arena => (ArenaRankPrototype.Of(info.Param1)?.Name ?? Nothing, $"{info.Param2}", null),
        Custom => ($"{info.Param1}", null, null),
        Kills => (info.WarGroupName, $"{info.Param1}", null),
        Damage => (info.WarGroupName, $"{info.Param5}", null),
        RedPackets => (info.WarGroupName, null, $"{info.Param5}"),
        _ => default,
    };

    static string Nothing => Lang.Nothing;

    /// <summary>The festival knows his count before the list does.</summary>
    static int? GiftsSoFar(int list) => list switch
    {
        PreferenceLogicEidActivitis.SentList => PreferenceLogicEidActivitis.GetInstance()?.SendNum,
        PreferenceLogicEidActivitis.ReceivedList => PreferenceLogicEidActivitis.GetInstance()?.RecvNum,
        _ => null,
    };

    /// <summary>
    /// Level 80 without a peak level reads "80"; with peak level 5 the word for peak and "5"
    /// follow.
    /// </summary>
    static string LevelText(RankInfo info) =>
        info.PeakLevel < 1 ? $"{info.Level}" : $"{info.Level} {Lang.Peak} {info.PeakLevel}";

    /// <summary>
    /// An unknown pet gives an empty text, not null, so the column stays in place and only the log
    /// tells of it.
    /// </summary>
    static string PetName(int id)
    {
        var pet = PetBasisPrototype.Of(id);
        if (pet is null) LogCtrl.Debug($"The ranking names the pet {id}, which has no row.");
        return pet?.Name ?? "";
    }

    /// <summary>
    /// Null hides the column, whereas an empty text leaves it active but blank.
    /// </summary>
    static void Show(Label column, string? text, float x)
    {
        (column.Node.Active, column.Text) = (text is not null, text ?? "");
        MoveTo(column.Node, x);
    }

    /// <summary>
    /// Changes X only, so the height from the layout is kept.
    /// </summary>
    static void MoveTo(Node column, float x) => column.LocalPosition = column.LocalPosition with { X = x };
}
