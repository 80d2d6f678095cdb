/// <summary>Keeps the nodes below which all figures hang; they outlive scenes.</summary>
[Unlisted]
public sealed class ActorManager : Singleton<ActorManager>
{
    readonly Dictionary<EnumBID, Node> m_MapRootTrans = [];
    Node? m_RootTran;

    public ModelQueue Models { get; } = new();

    public Node rootTran
    {
        get
        {
            if (m_RootTran != null) return m_RootTran!;
            m_MapRootTrans.Clear();
            m_RootTran = new Node("Character_Root");
            m_RootTran.KeepAcrossScenes();
            return m_RootTran;
        }
    }

    /// <summary>There are two: one for people of the game and monsters, one for all else.</summary>
    public Node GetEntityRoot(EnumBID bid)
    {
        var top = rootTran;
        var key = bid is EnumBID.NPC or EnumBID.Monster or EnumBID.ArenaRobot ? EnumBID.NPC : EnumBID.Player;
        return m_MapRootTrans.TryGetValue(key, out var root) ? root : m_MapRootTrans[key] = new Node(key.ToString(), top);
    }

    /// <summary>An empty model for an entity.</summary>
    public CharacterInstance GetCharacterInstance(CharacterEntity entity)
    {
        var instance = new Node(entity.entityName, GetEntityRoot(entity.EntityBid)).Add<CharacterInstance>();
        instance.entity = entity;
        return instance;
    }

    public void AddToRoot(CharacterInstance actorInstance) =>
        actorInstance.tran.SetParent(GetEntityRoot(actorInstance.entity.EntityBid), keepWorld: true);

    public bool RemoveInstance(CharacterInstance? actorInstance)
    {
        if (actorInstance == null) return false;
        actorInstance!.Release();       // while its parts are still there to be pooled
        actorInstance.tran.DestroyNow();
        return true;
    }

    public void HideRoot(EnumBID bid, bool show) => ObjectCommon.SetObjActive(m_MapRootTrans.GetValueOrDefault(bid), show);

    public override void On_Destroy()
    {
        m_RootTran?.Destroy();
        base.On_Destroy();
    }
}
