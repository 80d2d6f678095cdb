using Engine.UI;

/// <summary>Plays effects at its node, one at a time, above a panel or, without one, at the depth of its own widget.</summary>
public sealed class UIParticleController : Component
{
    public enum EPlayMode { Play = 1 }

    ParticelPrototype? config;
    Node? m_FxInstance;

    [Setting] public EPlayMode m_PlayMode { get; set; } = EPlayMode.Play;
    [Setting] public int AddOrder { get; set; } = 1;
    [Setting] public Panel? TargetPanel { get; set; }

    /// <summary>Plays an effect; the same one again starts anew. False when there is no such effect.</summary>
    public bool Play(ParticelPrototype row)
    {
        if (row.Name == "" || row.AssetBundleName == "") return false;
        if (config != row) Load(row);
        else foreach (var emitter in m_FxInstance?.GetAll<Emitter>() ?? []) emitter.Play();
        return true;
    }

    public void Stop()
    {
        config = null;
        if (m_FxInstance != null) m_FxInstance!.Destroy();
        m_FxInstance = null;
    }

    /// <summary>Whether there is nothing more to see.</summary>
    public bool IsEnd() => config is null || m_FxInstance != null && !m_FxInstance!.GetAllBelow<Emitter>().Exists(emitter => emitter.Playing);

    public void SetWidgetSize(int wid, int hei) => Node.Need<UIParticleWidget>().Size = new(wid, hei);

    protected override void OnDestroyed() => Stop();

    void Load(ParticelPrototype row)
    {
        Stop();
        config = row;
        AssetBundleManager.Instance.LoadAssetAsync(row.AssetBundleName, row.Name, asset =>
        {
            if (config != row || m_FxInstance != null) return;       // meanwhile the wish was another
            if (asset is Node template) Show(Node.AddChild(template));
            else Stop();
        }, owner: this);
    }

    void Show(Node effect)
    {
        m_FxInstance = effect;
        if (TargetPanel == null)
        {
            Node.Need<UIParticleWidget>().initComponent();
            return;
        }
        var sorter = effect.Need<UISortModelAndParticle>();
        (sorter.TargetPanel, sorter.AddOrder) = (TargetPanel, AddOrder);
    }
}
