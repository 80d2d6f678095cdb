/// <summary>What the player has set on this device: picture, sound, and how much he wants to see and be asked.</summary>
public sealed partial class SystemSettingManager : Singleton<SystemSettingManager>
{
    EnumGraphicQualityType graphicQualityType = EnumGraphicQualityType.High;
    bool isHighResolution;

    public EnumGraphicQualityType GraphicQualityType
    {
        get => graphicQualityType;
        set
        {
            graphicQualityType = value;
            RenderAdapter.SetGraphicQuality();
        }
    }

    /// <summary>Draw the world as finely as the display can.</summary>
    public bool IsHighResolution
    {
        get => isHighResolution;
        set
        {
            isHighResolution = value;
            RenderAdapter.ChangeResolution();
        }
    }

    /// <summary>All that sounds but the music.</summary>
    public bool IsOpenAudioEffect
    {
        get => !AudioManager.Instance.IsMuteAudioEffect;
        set => AudioManager.Instance.IsMuteAudioEffect = !value;
    }

    /// <summary>0 to 1.</summary>
    public float AudioEffectVolumeRatio
    {
        get => AudioManager.Instance.AudioEffectVolumeRatio;
        set => AudioManager.Instance.AudioEffectVolumeRatio = value;
    }

    /// <summary>The music.</summary>
    public bool IsOpenBackground { get => !AudioManager.Instance.IsMuteBackground; set => AudioManager.Instance.IsMuteBackground = !value; }

    /// <summary>0 to 1.</summary>
    public float BackgroundVolumeRatio
    {
        get => AudioManager.Instance.BackgroundVolumeRatio;
        set => AudioManager.Instance.BackgroundVolumeRatio = value;
    }

    public int ParticleLevel => RenderAdapter.ParticleLevel;

    /// <summary>How many other players are shown.</summary>
    public int PlayerNumValue { get; set; } = 10;

    /// <summary>Follow the captain without being asked.</summary>
    public bool IsTeamFollow { get; set; }

    public bool IsGestureSurface { get; set; } = true;

    /// <summary>A touch of the ground sends the player there.</summary>
    public bool IsTouchOperator { get; set; }

    public bool IsForbiddenFriendApply { get; set; }

    /// <summary>Invitations to teams reach the player; otherwise nobody can invite him.</summary>
    public bool IsAcceptTeamInvite { get; set; } = true;

    public bool IsShake { get; set; } = true;
    public bool IsReceivePush { get; set; } = true;

    /// <summary>The settings outlast the managers' end: nothing would read them again.</summary>
    public override void On_Destroy() { }

    /// <summary>The scene has finished loading.</summary>
    public void ChangeScene() => RenderAdapter.ChangeScene();

    /// <summary>Tells the server how much the player wants to see.</summary>
    public void SendCGViewSetting()
    {
        LimitPlayers();
        if (RenderAdapter.CurrentRow() is not { } row) return;
        NetManager.Instance.Send(new CGViewSetting
        {
            MaxPlayer = PlayerNumValue, MaxMonster = row.MaxMonster, MaxDistance = row.ServerViewDistance
        });
    }

    partial void LimitPlayers();

    public void SendCGSetAutoFollow() => NetManager.Instance.Send(new CGSetAutoFollow { AutoFollow = IsTeamFollow ? 1 : 0 });

    public void SendCGAutoRecvTeamInvite() => NetManager.Instance.Send(new CGAutoRecvTeamInvite { Type = IsAcceptTeamInvite ? 1 : 0 });
}
