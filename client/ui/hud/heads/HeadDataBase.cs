/// <summary>A row of a head plate. Its widget is made when there is something to show for the first time, and kept.</summary>
public abstract class HeadDataBase<T>(EnumHeadType type, string HeadTemplateName) : IHeadable where T : HeadItem, new()
{
    Node? parent;
    T? itemTitle;
    bool fights;

    public EnumHeadType HeadType => type;
    public Node? HeadTransform => itemTitle?.Node;
    public int ItemHeight { get; private set; }
    public CharacterEntity? Entity { get; private set; }

    /// <summary>None for whoever isn't a person or a monster.</summary>
    protected NPCPrototype? NpcRow => Entity is { EntityBid: EnumBID.NPC or EnumBID.Monster or EnumBID.ArenaRobot }
        ? NPCPrototype.Of(Entity.EntitySid) : null;

    public void InitialParent(Node parent) => this.parent = parent;

    public void Initial(CharacterEntity entity) => Entity = entity;

    public void Refresh()
    {
        ItemHeight = 0;
        ObjectCommon.SetObjActive(HeadTransform, false);
        RefreshBattleState();
        Fill();
    }

    public void InBattle() => SetBattle(true);
    public void OutBattle() => SetBattle(false);

    /// <summary>Shows what there is to show; the row is empty now.</summary>
    protected abstract void Fill();

    /// <summary>Colours the row anew, if it has a text.</summary>
    protected virtual void Recolour() { }

    /// <summary>The row's widget, in sight; none when its file is missing.</summary>
    protected T? GetItemTitle()
    {
        if (itemTitle is null && UIUtility.LoadAndInstance<T>(parent, HeadTemplateName) is { } made)
        {
            itemTitle = made;
            made.Node.Name = UIHeadInfoNode.GetItemName(type);
        }
        ObjectCommon.SetObjActive(HeadTransform, true);
        return itemTitle;
    }

    protected void SetItemHeight() => ItemHeight = itemTitle?.GetItemHeight() ?? 0;

    /// <summary>The colour for a text about the entity; empty for the text's own.</summary>
    protected virtual string GetColor() => Entity is null || Entity.GetEntityType() == EEntityType.Drop ? ""
        : fights ? GetInBattleColor(Entity) : GetOutBattleColor(Entity);

    /// <summary>That of its camp; but a monster that never attacks first is neutral.</summary>
    string GetOutBattleColor(CharacterEntity entity) =>
        entity.EntityBid is EnumBID.Monster or EnumBID.ArenaRobot && NpcRow is { ackType: 0 }
        ? SystemPrototype.GetColorStringByColor(SystemPrototype.CampNeutralColor)
        : TargetManager.Instance.GetTargetCampColor(entity);

    static string GetInBattleColor(CharacterEntity entity)
    {
        int kills = entity.GetIntAttribute((int)EnumAttributeType.KillValue);
        if (kills > 0 && CharacterHelp.GetKillValueColor(kills) is { Length: > 0 } colour) return colour;
        return SystemPrototype.GetColorStringByColor(SystemPrototype.CampUnFriendColor);
    }

    void RefreshBattleState() => SetBattle(Entity is not null && EntityManager.User?.IsInBattle(Entity.entityId) == true);

    void SetBattle(bool now)
    {
        fights = now;
        if (ItemHeight > 0) Recolour();
    }
}
