/// <summary>Whom a target is for.</summary>
public enum EnumTeamTargetType { Level = 1, Identity, WarGroup }

/// <summary>Something that a team can set out for.</summary>
public sealed partial class TeamTargetPrototype : BasePrototype
{
    /// <summary>The group of aims it stands in.</summary>
    public int typeId { get; private set; }

    [Text] public int IdNameId { get; private set; }
    [Text] public int TypeIdNameId { get; private set; }
    public int levelLimit { get; private set; }
    public int maxLimit { get; private set; }
    [Column("sceneId"), Row<SceneMapPrototype>] public List<int> sceneIdList { get; private set; } = [];

    /// <summary>1 for players of the levels in <see cref="paramList"/>, 2 for those identities.</summary>
    public int type { get; private set; }
    public int[] paramList { get; private set; } = [];

    public string idName => GetString(IdNameId);
    public string typeIdName => GetString(TypeIdNameId);

    public bool SuitsUser => EntityManager.User is { } user && (EnumTeamTargetType)type switch
    {
        EnumTeamTargetType.Level => paramList.Length != 2 || paramList.Min() <= user.level && user.level <= paramList.Max(),
        EnumTeamTargetType.Identity => paramList.Contains((int)IdentityManager.Instance.identityCamp),
        EnumTeamTargetType.WarGroup => user.warGroupId > 0,
        _ => true,
    };

    /// <summary>What stands before the first bar.</summary>
    static string First(XmlRow element, string column) => element.Text(column).Split('|')[0];

    protected override void OnLoadData(XmlRow element)
    {
        type = XmlUtil.ParseString<int>(First(element, "type"));
        paramList = XmlUtil.ParseString<int>(First(element, "param"), [',']);
    }
}
