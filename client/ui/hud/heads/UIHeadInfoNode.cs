using Engine.UI;

/// <summary>Stacks the rows of a head plate. While it is out of view it only remembers that there is something new.</summary>
public sealed class UIHeadInfoNode : Component
{
    const int OffsetStartHeight = 10, OffsetHeight = 5;

    /// <summary>From the lowest up.</summary>
    readonly IHeadable[] listHeadInfos =
    [
        new HeadDataName(EnumHeadType.Name, "UIHead_name"),
        new HeadDataWarGroup(EnumHeadType.WarGroup, "UIHead_warGroup"),
        new HeadDataMasterName(EnumHeadType.MasterName, "UIHead_master"),
        new HeadDataTitle(EnumHeadType.Title, "UIHead_title"),
        new HeadDataGlory(EnumHeadType.Glory, "UIHead_glory"),
        new HeadDataMission(EnumHeadType.Mission, "UIHead_mission"),
        new HeadDataTeamFlag(EnumHeadType.TeamFlag, "UIHead_teamFlag"),
    ];

    CharacterEntity? _entity;
    bool isInitial, isEnableRefresh;

    public CharacterEntity? Entity => _entity;

    /// <summary>What the rows take up, in the node's own space.</summary>
    public Bounds Room { get; private set; } = Bounds.None;

    /// <summary>What the name alone takes up.</summary>
    public Bounds NameRoom { get; private set; } = Bounds.None;

    /// <summary>How much shows of all rows between the name and the signs of quests and captains.</summary>
    public float TitleAlpha
    {
        get;
        set
        {
            field = value;
            foreach (var row in listHeadInfos) if (IsTitle(row) && row.HeadTransform?.Get<Widget>() is { } widget) widget.Alpha = value;
        }
    } = 1;

    /// <summary>"a" for the lowest row, and so on.</summary>
    public static string GetItemName(EnumHeadType type) => ((char)('a' + type)).ToString();

    public void Init(CharacterEntity entity) => Refresh(entity);

    public void Refresh(CharacterEntity entity)
    {
        _entity = entity;
        Refresh();
    }

    public void Refresh()
    {
        isEnableRefresh = !Node.ActiveInTree;
        if (isEnableRefresh || _entity is null) return;
        foreach (var row in listHeadInfos)
        {
            if (!isInitial) row.InitialParent(Node);
            row.Initial(_entity);
            row.Refresh();
        }
        isInitial = true;
        Reposition();
    }

    /// <summary>Brings one row up to date.</summary>
    public void RefreshType(EnumHeadType type)
    {
        if (!Node.ActiveInTree || !isInitial)
        {
            isEnableRefresh = true;
            return;
        }
        Array.Find(listHeadInfos, row => row.HeadType == type)?.Refresh();
        Reposition();
    }

    public void InBattle()
    {
        foreach (var row in listHeadInfos) row.InBattle();
    }

    public void OutBattle()
    {
        foreach (var row in listHeadInfos) row.OutBattle();
    }

    protected override void OnEnabled()
    {
        if (isEnableRefresh) Refresh();
        else Reposition();
    }

    void Reposition()
    {
        int y = OffsetStartHeight, below = 0;
        Room = Bounds.None;
        foreach (var row in listHeadInfos)
        {
            if (row.HeadTransform is not { } node || row.ItemHeight == 0) continue;
            if (below > 0) y += below / 2 + row.ItemHeight / 2 + OffsetHeight;
            node.LocalPosition = new(0, y, 0);
            below = row.ItemHeight;
            var half = new Vector2(Bounds.Of(node).Extents.X, (below + OffsetHeight) / 2f);
            Room = Room.With(new Bounds(new Vector2(0, y) - half, new Vector2(0, y) + half));
            if (row.HeadType == EnumHeadType.Name) NameRoom = Room;
        }
    }

    static bool IsTitle(IHeadable row) => row.HeadType is > EnumHeadType.Name and < EnumHeadType.Mission;
}
