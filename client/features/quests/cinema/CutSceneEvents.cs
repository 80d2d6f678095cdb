using System.Collections;
using Engine.Sequencer;

/// <summary>Ends the cut-scene.</summary>
public sealed class CutSceneEnd : TimelineItem
{
    public override void Trigger() => MessageController.Instance.SendNotification(NotificationNames.Cinema_CutScene_End);
}

/// <summary>Shows one of the row's subtitles, counted from 0.</summary>
public sealed class SubTitleAction : TimelineItem
{
    [Setting] public int TitleIndex { get; set; }

    public override void Trigger() =>
        MessageController.Instance.SendNotification(NotificationNames.Cinema_Subtitle_Start, this, TitleIndex);

    public override void Finish() => MessageController.Instance.SendNotification(NotificationNames.Cinema_Subtitle_End, this);
}

/// <summary>Types one of the row's captions, counted from 0.</summary>
public sealed class PrinterAction : TimelineItem
{
    /// <summary>Seconds a letter.</summary>
    [Setting] public float Interval { get; set; } = .05f;

    [Setting] public int TitleIndex { get; set; }

    public override void Trigger() => MessageController.Instance.SendNotification(
        NotificationNames.Cinema_SubtitlePrinter_Start, this, new Hashtable { ["i"] = Interval, ["t"] = TitleIndex });

    public override void Finish() => MessageController.Instance.SendNotification(NotificationNames.Cinema_SubtitlePrinter_End, this);
}

/// <summary>A sound of the cut-scenes' own package, as loud as the player wants effects. It ends with the scene.</summary>
public sealed class CutSceneSound : TimelineItem
{
    [Setting] public string Sound { get; set; } = "";

    public override void Trigger()
    {
        var source = Node.Add<AudioSource>();
        source.Clip = AssetBundleManager.Instance.LoadAsset<AudioClip>(ResourceAssetbundleDefine.PKG_AUDIO_MOVIE, Sound);
        (source.Volume, source.Mute) = (AudioManager.Instance.AudioEffectVolumeRatio, AudioManager.Instance.IsMuteAudioEffect);
        source.SpatialBlend = 0;
        source.PlayDelayed(0);
    }
}

/// <summary>An effect at a place.</summary>
public sealed class CutSceneEffectGlobal : TimelineItem
{
    [Setting] public int EffectId { get; set; }
    [Setting] public Vector3 Position { get; set; }
    [Setting] public Vector3 Rotation { get; set; }

    /// <summary>A note of those who stage the scene.</summary>
    [Setting] public string TestResPath { get; set; } = "";

    public override void Trigger()
    {
        if (Cutscene.Current is { IsTest: false })
            ParticelAttachManager.Instance.AddCinemaAttachFxByEffectID(EffectId, null, MultiActorTrackGroup.AboveLand(Position), Rotation);
    }
}

/// <summary>The lamp of a quest that has just been done stays dark for as long as this lasts.</summary>
public sealed class CutSceneDarkLamp : TimelineItem
{
    QuestLamp? lamp;

    [Setting] public int Quest { get; set; }

    public override void Trigger()
    {
        lamp = Node.FindComponents<QuestLamp>().FirstOrDefault(one => one.quest == Quest);
        lamp?.IsStillDark = true;
    }

    public override void Finish()
    {
        if (lamp != null) lamp!.IsStillDark = false;
    }
}

/// <summary>An effect on an actor.</summary>
public sealed class CutSceneEffect : ActorEvent
{
    [Setting] public int EffectId { get; set; }

    // Notes of those who stage the scene.
    [Setting] public string TestEffectPath { get; set; } = "";
    [Setting] public string TestParent { get; set; } = "";

    public override void Trigger(Node actor)
    {
        if (Cutscene.Current is not { } playing) LogCtrl.Error("No cut-scene plays.");
        else if (!playing.IsTest) ParticelAttachManager.Instance.AddCinemaAttachFxByEffectID(EffectId, actor);
    }
}

/// <summary>Shows or hides what hangs on some of an actor's bones.</summary>
public sealed class CutSceneEnableBone : ActorEvent
{
    [Setting] public bool IsActiveBone { get; set; }
    [Setting] public List<EStickBone> BoneList { get; set; } = [];

    public override void Trigger(Node actor)
    {
        if (actor.Get<CharacterBoneInfo>() is not { } bones) return;
        foreach (var bone in BoneList) bones.SetBoneActive(bone, IsActiveBone);
    }
}
