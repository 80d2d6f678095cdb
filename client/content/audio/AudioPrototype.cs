/// <summary>A sound and how it plays.</summary>
public sealed class AudioPrototype : BasePrototype
{
    [Asset] public string AudioName { get; private set; } = "";
    public EnumAudioType AudioType { get; private set; }

    /// <summary>In percent.</summary>
    public float SoundVolume { get; private set; }

    /// <summary>0 the same everywhere, 1 from its place.</summary>
    public float Is3DSound { get; private set; }

    public bool IsLoop { get; private set; }

    /// <summary>Seconds.</summary>
    public float Delay { get; private set; }

    protected override void OnLoadData(XmlRow element)
    {
        AudioName = XmlUtil.GetAttribute<string>(element, "audioName");
        AudioType = (EnumAudioType)XmlUtil.GetAttribute<int>(element, "soundTrackMark");
        SoundVolume = XmlUtil.GetAttribute<float>(element, "soundVolume");
        Is3DSound = XmlUtil.GetAttribute<float>(element, "is3dSound");
        IsLoop = XmlUtil.GetAttribute<int>(element, "loop") == 1;
        Delay = XmlUtil.GetAttribute<float>(element, "delay");
    }
}
