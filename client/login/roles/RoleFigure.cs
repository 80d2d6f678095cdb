/// <summary>A character to look at before it goes into the world: dressed and armed, it stands where the login scene has a place for it.</summary>
public sealed class RoleFigure : Component
{
    const string place = "CharactorPoint", atRest = "idle", ready = "attackIdle", showing = "show";

    /// <summary>
    /// Filled by Dress while it goes through the loaded parts, and handed to the body's bones once
    /// that is known.
    /// </summary>
    readonly List<Node> weapons = [];
    /// <summary>
    /// Null until Dress has found the body, which is how Show and OnStep know that there is nothing
    /// to play yet.
    /// </summary>
    Animator? animator;
    CharacterRotate rotate = null!;
    bool shows;

    /// <summary>A new figure. Its parts come in the next frames.</summary>
    /// <param name="shows">It shows what it can do first, and stays ready to fight.</param>
    public static RoleFigure Make(ProfessionChoicePrototype row, ChangeEquipInfo outfit, bool shows)
    {
        var node = new Node("Role " + row.PrototypeId) { Layer = Layers.Of("Player") };
        // Without the marker in the scene the figure keeps the new node's own placement.
        if (Node.FindInScenes(place) is { } marker) node.Place(marker.Position, marker.Rotation, marker.LocalScale);
        var figure = node.Add<RoleFigure>();
        // Set before loading starts, as is rotate below, because Dress ends in Begin, which reads
        // both.
        figure.shows = shows;
        node.Add<Capsule>();
        figure.rotate = node.Add<CharacterRotate>();
        ResourcesManager.Instance.LoadAsync(Parts(row, outfit), figure.Dress, figure, isInstance: true);
        return figure;
    }

    /// <summary>Brings a figure back, or puts it away.</summary>
    public void Show(bool shown)
    {
        Node.Active = shown;
        // A figure shown before its body has come needs no start here: Dress calls Begin when the
        // parts arrive.
        if (!shown || animator is null) return;
        // Takes back any turning of the body, since CharacterRotate has this node as its target,
        // so the figure faces forward again.
        animator.Node.LocalRotation = Quaternion.Identity;
        Begin();
    }

    protected override void OnStep()
    {
        // Acts once per show: after Play(ready) the state is no longer "show". Only then may the
        // player turn the figure.
        if (animator is not { State: showing } || !animator.IsOver(showing)) return;
        animator.Play(ready);
        rotate.canRotate = true;
    }

    /// <summary>
    /// Lists what to load: the clips, one body and each weapon. Equipment that is missing or has no
    /// model gives way to the row's lowModel and weapons; a weapon text "a;b" becomes two parts,
    /// one for each hand or both for the same, as HandFor decides.
    /// </summary>
    static AssetBundleBatch[] Parts(ProfessionChoicePrototype row, ChangeEquipInfo outfit)
    {
        string? clothes = Model(outfit.Clothes), arms = Model(outfit.WeaponId);
        return
        [
            new(ResourceAssetbundleDefine.PKG_ROLE_ANIMATOR, row.Animation),
            new(ResourceAssetbundleDefine.PKG_ROLE_PLAYER, string.IsNullOrEmpty(clothes) ? row.lowModel : clothes),
            .. (string.IsNullOrEmpty(arms) ? row.weapons : arms).Split(';').Select(weapon => new AssetBundleBatch(ResourceAssetbundleDefine.PKG_ROLE_WEAPON, weapon)),
        ];

        // Null when there is no such equipment, otherwise the model for the row's sex.
        string? Model(int equip) => PrototypeManager.Instance.GetPrototype<EquipPrototype>(equip) is not { } piece ? null
            : row.sex == EnumSex.Male ? piece.ModelMan : piece.ModelWoman;
    }

    void Dress(Dictionary<string, EngineObject?> parts, object?[] parameters)
    {
        foreach (var part in parts.Values.OfType<Node>())
        {
            part.SetParent(Node, keepWorld: false);
            part.Place(Vector3.Zero, Quaternion.Identity, Vector3.One);
            // The name alone tells the parts apart: a node with "wq_" in it is a weapon, and any
            // other node is taken for the body.
            if (part.Name.Contains("wq_", StringComparison.Ordinal)) weapons.Add(part);
            else animator = part.Get<Animator>();
        }
        if (animator is null) return;
        if (parts.Values.OfType<ClipSet>().FirstOrDefault() is { } moves) animator.Clips = moves;
        rotate.target = animator.Node;
        // Waits until the loop is over, as a weapon may come before the body whose bones it needs.
        // Its local place was set to zero above, so it sits right at the hand.
        foreach (var weapon in weapons) weapon.SetParent(animator.Point((int)HandFor(weapon.Name)), keepWorld: false);
        Begin();
    }

    /// <summary>
    /// Needs a body, so callers check animator first. A figure that shows its skill is locked
    /// against turning until OnStep sees the end.
    /// </summary>
    void Begin()
    {
        animator!.Play(shows ? showing : atRest);
        rotate.canRotate = !shows;
    }

    /// <summary>Bows and shields belong into the left hand.</summary>
    static EStickBone HandFor(string weapon) =>
        weapon.Contains("changgong", StringComparison.Ordinal) || weapon.Contains("dun_", StringComparison.Ordinal) ? EStickBone.LeftHand : EStickBone.RightHand;
}
