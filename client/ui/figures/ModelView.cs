using Engine.UI;

/// <summary>
/// Shows a player or any other model inside a screen: the part "model". The figure stands on the lower edge of its box, is drawn
/// above the rest of its panel, and turns when it is dragged. It loads at once, so a window never opens with an empty stage.
/// </summary>
public sealed class ModelView : Component, IPointerTarget
{
    const float degreesPerUnit = -.6f, playersHeight = 2.25f;
    const float petScale = .5f;
    static readonly Vector3 petPlace = new(-.55f, 0, .6f);

    /// <summary>Models go back to the pools as they came.</summary>
    readonly Dictionary<Renderer, int> queuesInWorld = [];

    readonly List<Node> group = [], effects = [];

    PlayerEntity? player;
    (ProfessionChoicePrototype? Row, int Clothes, int Weapon) look;
    Node? model, pet;
    Quaternion? facing;
    float alpha = 1;

    /// <summary>What the figure hangs on. A setting, so that a page can show its figure before the view has woken.</summary>
    [Setting] public Node stand { get; set; } = null!;

    /// <summary>How many metres fit into the box's height. 0: a player fills it, and so does any other model.</summary>
    [Setting] public float Metres { get; set; }

    /// <summary>What is shown, if anything.</summary>
    public Node? Figure => player?.characterInstance?.GetModelObj() ?? model;

    /// <summary>The player at this computer, in what he wears.</summary>
    public void ShowUser() => ShowPlayer(EntityManager.User?.professionData, EntityManager.User?.CurrentEquipInfo);

    /// <summary>He as he stands in the world: in an outfit, an identity's clothes or another shape.</summary>
    public void ShowUserAsSeen()
    {
        Clear();
        if (EntityManager.User?.characterInstance?.GetModelObj() is not { } seen) return;
        model = Utilities.CreateUIModel(stand, seen, Vector3.One, out _, null, 0);
        model.LocalRotation = Quaternion.Identity;
        Play(LogicStateBase.IDLE);
        Fit(Metres > 0 ? Metres : playersHeight, 1);
    }

    /// <summary>In his own clothes, trying on a fashion or wings. Of looks that are still loading, only the last one comes.</summary>
    /// <param name="scale">Of the size that the view would give him.</param>
    public void ShowUserIn(AppearancePrototype tried, Vector3? scale = null)
    {
        Clear();
        ShowUser();
        if (player is not { characterInstance: not null } figure || look.Row is not { } row) return;
        if (tried is WingsPrototype) figure.EquipHangingObjs(tried.PrototypeId, Retake);
        else figure.ChangeExterior(tried.PrototypeId, Retake);

        void Retake()
        {
            if (player != figure) return;
            TakePlayer(figure, row);
            stand.LocalScale *= scale ?? Vector3.One;
        }
    }

    /// <param name="outfit">Its clothes and weapon count. None: as somebody who wears nothing.</param>
    public void ShowPlayer(ProfessionChoicePrototype? row, ChangeEquipInfo? outfit)
    {
        var wanted = (row, outfit?.Clothes ?? 0, outfit?.WeaponId ?? 0);
        if (row is not null && wanted == look) return;
        Clear();
        (look, player) = (wanted, new());
        player.CreateRole(row, outfit, () => TakePlayer(player, row!), isAsync: false);
    }

    /// <summary>An NPC, a pet, a mount or a thing, by a path like Role\NPC\guard. None when there is no such model.</summary>
    /// <param name="scale">Of the size that the view would give it.</param>
    public Node? Show(string path, float scale = 1)
    {
        Clear();
        model = Make(path, 1);
        if (model is null) return null;
        Fit(Metres > 0 ? Metres : MetresFor(model), scale);
        return model;
    }

    /// <summary>A small companion at the figure's feet, which turns with it. No path takes it away.</summary>
    public void ShowPet(string? path)
    {
        Remove(ref pet);
        if (string.IsNullOrEmpty(path)) return;
        pet = Make(path, petScale);
        if (pet is null) LogCtrl.Error("宠物模型初始化失败");
        else pet.LocalPosition = petPlace;
        Sort();
    }

    /// <summary>One more of several models that stand and turn together, in a view that names its <see cref="Metres"/>.</summary>
    public void AddToGroup(string path, Vector3 place, Quaternion turn, Vector3 scale)
    {
        if (Make(path, 1) is not { } made) return;
        (made.LocalPosition, made.LocalRotation, made.LocalScale) = (place, turn, scale);
        group.Add(made);
        Fit(Metres, 1);
    }

    /// <summary>Plays effects at the model, until another is shown.</summary>
    public void ShowEffects(IEnumerable<int> ids)
    {
        foreach (var (index, id) in ids.Index())
        {
            // Beside the model, not below it: that goes back to its pool.
            if (index == effects.Count) effects.Add(new("effect"));
            effects[index].SetParent(stand, keepWorld: false);
            (effects[index].LocalPosition, effects[index].LocalRotation) = (model!.LocalPosition, model.LocalRotation);
            var effect = effects[index].Need<UIParticleController>();
            effect.TargetPanel = Node.GetAbove<Panel>();
            if (ParticelPrototype.Of(id) is { } row) effect.Play(row);
        }
    }

    /// <summary>Plays one of the figure's moves.</summary>
    public void Play(string move) => Utilities.CharacterPlayAnimation(Figure, move);

    public void Clear()
    {
        Remove(ref player);
        Remove(ref model);
        foreach (var member in group)
        {
            var leaving = member;
            Remove(ref leaving);
        }
        group.Clear();
        effects.ForEach(UIParticleController.StopAt);
        look = default;
    }

    public void OnDrag(Vector2 delta) =>
        stand.LocalRotation *= Rotations.FromAngles(new(0, delta.X * degreesPerUnit, 0));

    /// <summary>A figure comes into view together with its window.</summary>
    protected override void OnLateStep()
    {
        float now = Node.Get<Widget>()!.FinalAlpha;
        if (now == alpha) return;
        alpha = now;
        foreach (var renderer in queuesInWorld.Keys) renderer.Fade = alpha;
    }

    protected override void OnDestroyed()
    {
        Clear();
        Remove(ref pet);
    }

    void TakePlayer(PlayerEntity figure, ProfessionChoicePrototype row)
    {
        var instance = figure.characterInstance!;
        CharacterInstance.AttachObject(stand, instance.tran);
        figure.SetDisplayLayer(GameLayer.UI);
        figure.LoadMoves(row);
        instance.PlayAnimation(LogicStateBase.IDLE);
        row.LetSwing(instance.GetModelObj());
        Utilities.LightEvenly(instance.tran);
        Fit(Metres > 0 ? Metres : playersHeight, 1);
    }

    Node? Make(string path, float scale)
    {
        if (Utilities.CreateUIModel(stand, path, new(scale), out _) is not { } made) return null;
        made.LocalRotation = Quaternion.Identity;
        Utilities.CharacterPlayAnimation(made, LogicStateBase.IDLE);
        return made;
    }

    /// <summary>So that the model fits into the box whichever way it is turned.</summary>
    float MetresFor(Node shown)
    {
        if (shown.GetBelow<Renderer>(inactiveToo: true)?.Mesh is not { } mesh) return playersHeight;
        var (box, reach) = (Node.Get<Widget>()!.Size, Vector3.Max(-mesh.Low, mesh.High));
        return Math.Max(mesh.High.Y, 2 * Math.Max(reach.X, reach.Z) * box.Y / box.X);
    }

    void Fit(float metres, float scale)
    {
        stand.LocalScale = new(scale * Node.Get<Widget>()!.Height / metres);
        facing ??= stand.LocalRotation;
        if (model is not null) stand.LocalRotation = facing.Value;      // a player who changes clothes stays as he was turned
        Sort();
    }

    void Sort()
    {
        foreach (var renderer in stand.GetAllBelow<Renderer>(inactiveToo: true))
            if (queuesInWorld.TryAdd(renderer, renderer.Queue)) renderer.Fade = alpha;
        var order = stand.Need<UISortModelAndParticle>();
        order.TargetPanel ??= Node.GetAbove<Panel>();
        order.AdjustPanelOrder();
    }

    void Remove(ref PlayerEntity? figure)
    {
        if (figure?.characterInstance is { } instance)
        {
            Unsort(instance.tran);
            EntityManager.Instance.RemoveCharacter(figure.entityId);
        }
        figure = null;
    }

    void Remove(ref Node? shown)
    {
        Unsort(shown);
        CharacterInstance.GiveBack(shown);
        shown = null;
        stand.Get<UISortModelAndParticle>()?.AdjustPanelOrder();
    }

    void Unsort(Node? leaving)
    {
        if (leaving == null) return;
        foreach (var renderer in leaving!.GetAllBelow<Renderer>(inactiveToo: true))
            if (queuesInWorld.Remove(renderer, out int queue)) (renderer.Queue, renderer.Fade) = (queue, 1);
    }
}
