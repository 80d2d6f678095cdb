/// <summary>
/// The rig that keeps the main camera behind and above the player. There is one for the whole run, so that the view outlasts
/// a change of scene; its camera draws only in scenes in which it has had somebody to follow.
/// </summary>
public sealed partial class TPCamera : Component
{
    public enum ECameraView { FreeView = 1, LockView, Lock2P5View }

    public const string NormalState = "Lock2p5";

    static TPCamera? _instance;

    /// <summary>The pivot: it stands at the look point and turns after yaw and pitch.</summary>
    Node? TargetLookAt;
    AudioListener? ears;
    TPCameraListData? CameraStateList;
    Scene? followedIn;
    bool switchedOn = true;

    /// <summary>Yaw and pitch in degrees.</summary>
    public float mouseX, mouseY;
    [Setting] public float distance = 5;

    /// <summary>Made when first asked for.</summary>
    public static TPCamera instance => _instance != null ? _instance! : _instance = MakeRig();

    /// <summary>The model that it follows: the player's, or his mount's.</summary>
    public Node? target { get; set; }

    /// <summary>While set, the camera turns to this instead of to the look point.</summary>
    public Node? lockTarget { get; set; }

    public ECameraView cameraView { get; set; } = ECameraView.LockView;

    public Camera? mainCamera { get; private set; }

    /// <summary>Where the player hears from; whoever moves him moves it.</summary>
    public Node? AudioListenerTransform => ears?.Node;

    /// <summary>Each frame after the camera has moved.</summary>
    public event Action<TPCamera>? cameraExtraMovement;

    public bool EnableCamera
    {
        set
        {
            switchedOn = value;
            TakeOver();
        }
    }

    public bool MainCameraEnable
    {
        get => mainCamera is { Enabled: true };
        set
        {
            if (mainCamera is not null) (mainCamera.Clear, mainCamera.Background) = (CameraClear.Sky, new(0, 0, 0, .1f));
            EnableCamera = value;
        }
    }

    static TPCamera MakeRig()
    {
        var rig = Resources.Load<Node>("Prefabs/Scene/CameraRig")!.Copy();
        rig.KeepAcrossScenes();
        var camera = rig.GetBelow<TPCamera>()!;
        camera.Init();
        return camera;
    }

    void Init()
    {
        ears = Node.Parent!.GetBelow<AudioListener>();
        CameraStateList = Resources.Load<Node>("Data/Camera/TPCameraListData")?.Get<TPCameraListData>();
        if (CameraStateList is null)
        {
            LogCtrl.Error("TPCameraListData don't exist!!!");
            return;
        }
        mainCamera = Node.GetBelow<Camera>();
        cullingMask = Layers.Mask([.. cullingLayer]);
        TargetLookAt = new("targetLookAt", Node.Parent) { Position = Vector3.One };
        ChangeState(NormalState, hasSmooth: false);
    }

    /// <summary>A map's own camera is for looking at it from outside: it yields while this one draws.</summary>
    void TakeOver()
    {
        if (mainCamera is null) return;
        if (target != null) followedIn = Scenes.Current;
        bool inWorld = followedIn is not null && Scenes.Loaded.Contains(followedIn);
        mainCamera.Enabled = inWorld && switchedOn;
        if (ears is not null) ears.Enabled = inWorld;
        if (!mainCamera.Enabled) return;
        for (int i = Stage.Cameras.Count - 1; i >= 0; i--)
            if (Stage.Cameras[i] is { Name: "SceneCamera" } other) other.Enabled = false;
    }

    protected override void OnDestroyed()
    {
        if (ReferenceEquals(_instance, this)) _instance = null;
    }
}
