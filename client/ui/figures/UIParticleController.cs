using Engine.UI;

/// <summary>Plays effects at its node, one at a time, above a panel or, without one, at the depth of its own widget.</summary>
public sealed class UIParticleController : Component
{
    public enum EPlayMode { Play = 1 }

    /// <summary>An effect above a panel has no widget that would shrink it in a narrow window.</summary>
    readonly ScreenDepth abovePanel = new();

    ParticelPrototype? config;
    ParticleInstance? m_FxInstance;

    [Setting] public EPlayMode m_PlayMode { get; set; } = EPlayMode.Play;
    [Setting] public int AddOrder { get; set; } = 1;
    [Setting] public Panel? TargetPanel { get; set; }

    UIParticleWidget m_ParticleWidget => Node.Need<UIParticleWidget>();

    /// <summary>Plays an effect; the same one again starts anew. False when there is no such effect.</summary>
    public bool Play(ParticelPrototype row)
    {
        if (row.Name == "" || row.AssetBundleName == "") return false;
        if (config != row || m_FxInstance == null) LoadEffect(row);
        m_FxInstance!.Play();
        AudioManager.Instance.PlayAudio(row.audioId);
        return true;
    }

    /// <summary>Plays the effect that a setting names at a node, above all that its panel shows.</summary>
    public static void PlaySetting(Node node, int setting)
    {
        var row = ParticelPrototype.Of(SystemPrototype.GetIntParam(setting));
        if (row is null) return;
        var player = node.Need<UIParticleController>();
        player.TargetPanel = node.GetAbove<Panel>();
        player.Play(row);
    }

    /// <summary>Keeps an effect going at a node: the same one isn't begun anew, and an id below 1 stops what plays.</summary>
    public static void KeepAt(Node node, int effect)
    {
        if (effect < 1 || ParticelPrototype.Of(effect) is not { } row) StopAt(node);
        else if (node.Need<UIParticleController>() is var player && player.config != row)
        {
            player.TargetPanel = node.GetAbove<Panel>();
            player.Play(row);
        }
    }

    public static void StopAt(Node node) => node.Get<UIParticleController>()?.Stop();

    public void Stop()
    {
        config = null;
        UnLoadEffect();
    }

    /// <summary>Whether there is nothing more to see.</summary>
    public bool IsEnd() => m_FxInstance == null || m_FxInstance!.IsEnd();

    public void SetWidgetSize(int wid, int hei) => m_ParticleWidget.Size = new(wid, hei);

    protected override void OnLateStep() => abovePanel.UpdateScale(UIParticleWidget.GetScale());

    protected override void OnDestroyed() => Stop();

    void LoadEffect(ParticelPrototype row)
    {
        UnLoadEffect();
        config = row;
        m_FxInstance = ParticleManager.Instance.GetParticleInstance(row, EParticleType.UI, GameLayer.UI);
        CharacterInstance.AttachObject(Node, m_FxInstance.Node);
        m_FxInstance.AddLoadedCallBack(ParticleLoadedComplete);
    }

    void UnLoadEffect()
    {
        ParticleManager.Instance.AddCache(m_FxInstance);
        m_FxInstance = null;
    }

    void ParticleLoadedComplete(ParticleInstance effect)
    {
        if (TargetPanel == null)
        {
            m_ParticleWidget.initComponent();
            return;
        }
        abovePanel.Collect(effect.Node);
        var uiSortDepth = effect.Node.Need<UISortModelAndParticle>();
        (uiSortDepth.TargetPanel, uiSortDepth.AddOrder) = (TargetPanel, AddOrder);
    }
}
