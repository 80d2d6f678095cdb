using Engine.UI;

/// <summary>A plate over somebody's head. <see cref="UIHeadPanel"/> makes it; others reach it through the entity.</summary>
[Control("HeadUIItem")]
public sealed class UIHeadInfo : Component
{
    [Child("table")] readonly Widget rows = null!;

    UIHeadInfoNode? headNode;

    public CharacterEntity? Entity => HeadNode.Entity;

    UIHeadInfoNode HeadNode => headNode ??= rows.Node.Need<UIHeadInfoNode>();

    public NameRank Rank { get; set; }

    /// <summary>From the player: of the same rank, who is nearer keeps his place.</summary>
    public int Metres { get; set; }

    /// <summary>How far its rows stand above their usual place.</summary>
    public float Rise
    {
        get => HeadNode.Node.LocalPosition.Y;
        set => HeadNode.Node.LocalPosition = HeadNode.Node.LocalPosition with { Y = value };
    }

    /// <summary>How far its rows stand beside their usual place.</summary>
    public float Aside
    {
        get => HeadNode.Node.LocalPosition.X;
        set => HeadNode.Node.LocalPosition = HeadNode.Node.LocalPosition with { X = value };
    }

    /// <summary>Where its rows are to stand, from their usual place. They glide there.</summary>
    public Vector2 Way { get; set; }

    /// <summary>Whether there is a place where it can be read.</summary>
    public bool HasRoom { get; set; }

    /// <summary>When it may look for a better place.</summary>
    public double NextLook { get; set; }

    /// <summary>How much of the plate shows.</summary>
    public float Alpha
    {
        get => rows.Alpha;
        set => rows.Alpha = value;
    }

    /// <summary>Where the rows stand when they aren't raised, as the panel sees it.</summary>
    public Bounds Room => new(HeadNode.Room.Min + Node.LocalPosition.AsVector2(), HeadNode.Room.Max + Node.LocalPosition.AsVector2());

    /// <summary>Where the rows are to stand.</summary>
    public Bounds Place => Room.Moved(Way);

    public bool IsInView => HeadNode.Node.Active && !HeadNode.Room.IsNone;

    /// <summary>From now on the plate is this one's.</summary>
    public void Init(CharacterEntity entity)
    {
        (Rise, Aside, Alpha, Way, HasRoom, NextLook) = (0, 0, 1, Vector2.Zero, true, 0);
        Node.Name = $"{entity.entityName} ({entity.entityId})";
        HeadNode.Init(entity);
        RefreshFollowTarget(entity);
    }

    public void Refresh() => HeadNode.Refresh();
    public void Refresh(CharacterEntity entity) => HeadNode.Refresh(entity);
    public void RefreshType(EnumHeadType type) => HeadNode.RefreshType(type);
    public void InBattle() => HeadNode.InBattle();
    public void OutBattle() => HeadNode.OutBattle();

    public void Show(CharacterEntity entity)
    {
        RefreshFollowTarget(entity);
        Refresh();
        Node.Active = true;
    }

    public void Hide() => Node.Active = false;

    /// <summary>The entity's head is another one now: it got a model, or mounted.</summary>
    public void RefreshFollowTarget(CharacterEntity entity) => UIFollowTarget.Aim(Node, entity.GetHeadUIBone());
}
