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

    /// <summary>The place of all its rows.</summary>
    public KeptPlace Whole { get; private set; } = new();

    /// <summary>The place of the name, when there is none for all.</summary>
    public KeptPlace Alone { get; private set; } = new();

    /// <summary>How far its rows stand from their usual place.</summary>
    public Vector2 Offset
    {
        get => HeadNode.Node.LocalPosition.AsVector2();
        set => HeadNode.Node.LocalPosition = new(value, 0);
    }

    /// <summary>How much shows of what stands above the name.</summary>
    public float TitleAlpha
    {
        get => HeadNode.TitleAlpha;
        set => HeadNode.TitleAlpha = value;
    }

    /// <summary>How much of the plate shows.</summary>
    public float Alpha
    {
        get => rows.Alpha;
        set => rows.Alpha = value;
    }

    /// <summary>Where its rows stand when they haven't made way, as the panel sees it.</summary>
    public Bounds Room => HeadNode.Room.Moved(Node.LocalPosition.AsVector2());

    /// <summary>The same for the name alone.</summary>
    public Bounds NameRoom => HeadNode.NameRoom.Moved(Node.LocalPosition.AsVector2());

    public bool IsInView => HeadNode.Node.Active && !HeadNode.NameRoom.IsNone;

    /// <summary>From now on the plate is this one's.</summary>
    public void Init(CharacterEntity entity)
    {
        (Whole, Alone, Offset, Alpha) = (new(), new(), default, 1);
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
