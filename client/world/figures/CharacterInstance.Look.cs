using Engine.UI;

/// <summary>How the model moves and is coloured.</summary>
public sealed partial class CharacterInstance
{
    const float slowest = .01f;

    Colour mainColor = Colour.White;
    bool _freezeAnimation, showsWeapon = true;
    float _oldSpeed = 1;

    /// <summary>Plays a state from its start; one that the body doesn't know changes nothing.</summary>
    public void PlayAnimation(string? aniName, float speed = 1, bool showWeapon = true)
    {
        if (string.IsNullOrEmpty(aniName))
        {
            LogCtrl.Debug("播放动作为空 {0}", entity.EntitySid);
            return;
        }
        if (_animator is { Clips: not null })
        {
            if (!_animator.Play(aniName)) return;
            _oldSpeed = speed > slowest ? speed : 1;
            if (!_freezeAnimation) _animator.Speed = _oldSpeed;
        }
        ShowWeapon(showWeapon);
    }

    public bool IsPlaying(string aniName) => _animator is { Clips: not null } && _animator.IsPlaying(aniName);

    public bool IsLoopAnimation(string aniName) => _animator is { Loops: true } && _animator.State == aniName;

    /// <summary>Never in the frame in which something was played, nor in the next.</summary>
    public bool IsPlayOver(string aniName) => _animator?.IsOver(aniName) ?? true;

    public void FreezeAnimation()
    {
        _freezeAnimation = true;
        _animator?.Speed = 0;
    }

    public void RestoreAnimation()
    {
        _freezeAnimation = false;
        _animator?.Speed = _oldSpeed;
    }

    public void ChangeAnimatorController(ClipSet controller) => _animator?.Clips = controller;

    /// <summary>None is seen before the body has come, or it would hang in the air.</summary>
    public void ShowWeapon(bool show)
    {
        showsWeapon = show;
        bool isSeen = show && _roleObj is not null;
        ObjectCommon.SetObjActive(mainWeapon, isSeen);
        ObjectCommon.SetObjActive(minorWeapon, isSeen);
    }

    /// <summary>Tints body and weapons; each part from 0 to 255.</summary>
    public void ChangeMainColor(int r, int g, int b)
    {
        mainColor = new(r / 255f, g / 255f, b / 255f);
        Tint();
    }

    public void RevertMainColor() => ChangeMainColor(255, 255, 255);

    /// <summary>Dyes what can be dyed of the body, or gives it its own colour back.</summary>
    public void ChangeClothColor(bool isChangeColor, Colour color) => RendererOf(_roleObj)?.Dye = isChangeColor ? color : null;

    public void ChangeHangingColor(bool isChangeColor, Colour color)
    {
        foreach (var (wing, _) in _hangingObjs) RendererOf(wing)?.Dye = isChangeColor ? color : null;
    }

    /// <summary>Leaves the wings alone in sight, or shows all again.</summary>
    public void ShowBody(bool show)
    {
        RendererOf(_roleObj)?.Enabled = show;
        ShowWeapon(show);
    }

    /// <summary>A copy of the body where it stands, for a cut-scene to act with.</summary>
    public Node? GetModelClone() =>
        _roleObj == null ? null : ResourcesManager.Instance.ResourcesInstance(_roleObj, _roleObj!.Position, _roleObj.Rotation);

    /// <summary>A part's mesh is on its own node, or on the first below it; what hangs on its bones comes later.</summary>
    static Renderer? RendererOf(Node? part) => part?.GetBelow<Renderer>(inactiveToo: true);

    void Tint()
    {
        RendererOf(_roleObj)?.Colour = mainColor;
        RendererOf(mainWeapon)?.Colour = mainColor;
        RendererOf(minorWeapon)?.Colour = mainColor;
    }

    Node Adopt(Node part)
    {
        AttachObject(Node, part);
        part.SetLayer(Node.Layer);
        part.Get<Collider>()?.Enabled = false;      // clicks are for the model as a whole
        return Renew(part);
    }

    /// <summary>The pools keep a part as its last owner left it, and screens take from them too.</summary>
    static Node Renew(Node part)
    {
        part.Get<Animator>()?.Restart();
        if (RendererOf(part) is { } renderer)
        {
            (renderer.Enabled, renderer.Shader) = (true, nameof(Surface.Figure));
            (renderer.Colour, renderer.Dye, renderer.Line) = (Colour.White, null, null);
        }
        return part;
    }
}
