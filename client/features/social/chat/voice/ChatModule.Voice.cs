/// <summary>Voice messages. In editions without them there is no service, and nothing here does anything.</summary>
public sealed partial class ChatModule
{
    const int longestVoice = 2102;

    /// <summary>
    /// From file id to the path of the fetched file. An id found here plays without another
    /// request.
    /// </summary>
    readonly Dictionary<string, string> downloadRecordDict = [];
    /// <summary>
    /// The first set holds ids whose request is still under way, so a second tap starts no second
    /// download. The other holds ids that have begun to play, which AddAutoPlay then skips.
    /// </summary>
    readonly HashSet<string> downloading = [], alreadyListenList = [];
    readonly Queue<string> fileIdQueue = [];
    VoiceService? voice;
    VoiceMode currentVoiceMode = VoiceMode.Messages;
    float startRecordTime, endRecordTime;
    /// <summary>
    /// The first is true from the start of an upload until OnVoiceUploaded. The other two are true
    /// while MuteSound holds back a setting that was on.
    /// </summary>
    bool isUploadRecord, isOpenBGM, isOpenSFX;
    Node? goAudio;

    /// <summary>Seconds.</summary>
    public static int Common_Time_Audio => SystemPrototype.GetIntParam(longestVoice);

    public EnumChatChannel CurrentChannel { get; set; }
    public long AudioPrivateUID { get; set; }
    public bool IsPlaying { get; set; }
    public bool IsCancelVoiceMsg { get; set; }
    public IReadOnlySet<string> AlreadyReadList => alreadyListenList;

    static string Recordings => AppConst.GetRecordFilePath(EntityManager.UserId);
    static string Downloads => AppConst.GetDownloadRecordFilePath(EntityManager.UserId);

    public void InitVoice()
    {
        if (LocalizationConfig.IsNotShowChatVoice()) return;
        // The former service goes first, with its files, queue and marks, so nothing of an earlier
        // login is carried into the new one.
        ReleaseVoice();
        AppConst.InitVoiceFloder(EntityManager.UserId);
        string address = HttpTranslateManager.ChangeHttpHeadURL(DeviceSettings.Current.WebAddress + "voice/");
        var login = Game.Instance.PlatformTools;
        voice = new(address, login.AccountId, login.BossKey, Common_Time_Audio);
        SetVoiceMode(VoiceMode.Messages);
    }

    public void SetVoiceMode(VoiceMode mode)
    {
        currentVoiceMode = mode;
        voice?.ApplyMessageKey(OnVoiceKeyApplied);
    }

    public void PauseVoice(bool pause) => voice?.IsPaused = pause;

    public Node? GetAudioObject() => goAudio != null ? goAudio : goAudio = UIUtility.LoadUIControl(nameof(ChatAudioItem));

    /// <summary>A microphone button is pressed, or let go.</summary>
    public void ShowChatAudioUI(EnumChatChannel channel, bool pressed, long uid)
    {
        CustomManager.Instance.CustomJoystickInput?.ChatAudioActive = pressed;
        // The target stays fixed during an upload, because OnVoiceUploaded reads it only when the
        // answer arrives.
        if (pressed && !isUploadRecord) (CurrentChannel, AudioPrivateUID) = (channel, channel == EnumChatChannel.Private ? uid : 0);
        if (pressed) Screens.OpenUI(EnumUIType.ChatAudioUI);
        else Screens.CloseUI(EnumUIType.ChatAudioUI);
    }

    public void RecordVoice(bool isRecord)
    {
        if (voice is null) return;
        // Refusing also leaves the start and end times alone, from which OnVoiceUploaded still has
        // to work out the length of the clip on its way.
        if (isUploadRecord) RefuseUpload("上传失败1");
        else if (isRecord)
        {
            startRecordTime = Now;
            voice.StartRecording();
        }
        else EndRecording(voice);
    }

    /// <summary>
    /// A fetched file plays at once. Otherwise the download is started, and OnVoiceDownloaded
    /// stores the path and calls this again, which then finds it.
    /// </summary>
    public void PlayRecrod(string fileId, bool isClearAutoPlay)
    {
        if (voice is null) return;
        if (isClearAutoPlay) fileIdQueue.Clear();
        // Set for a download too, so that AddAutoPlay lets later clips wait in the queue.
        IsPlaying = true;
        if (downloadRecordDict.TryGetValue(fileId, out string? file))
        {
            MuteSound(true);
            voice.Play(file, OnVoicePlayed);
            // Add is true only the first time, so a replay isn't announced again.
            if (alreadyListenList.Add(fileId)) Tell(NotificationNames.CHAT_AUDIO_ALREADREAD, fileId);
        }
        else if (downloading.Add(fileId))
            voice.Download(fileId, Path.Join(Downloads, $"{Guid.NewGuid()}"), fetched => OnVoiceDownloaded(fetched, fileId));
    }

    /// <summary>Any network of a desktop counts as Wi-Fi.</summary>
    public bool PlaysByItself(EnumChatChannel channel) =>
        IsWifiAutoPlay && channel != EnumChatChannel.Private && !textShieldList.Contains(channel) && !audioShieldList.Contains(channel);

    public void AddAutoPlay(string fileId)
    {
        if (alreadyListenList.Contains(fileId)) return;
        fileIdQueue.Enqueue(fileId);
        // The new id is queued before the head is taken, so clips that waited longer go first.
        if (!IsPlaying) PlayRecrod(fileIdQueue.Dequeue(), isClearAutoPlay: false);
    }

    /// <summary>Switches on again only what it has switched off.</summary>
    public void MuteSound(bool isMute)
    {
        var settings = SystemSettingManager.Instance;
        // With music on and effects off, muting sets isOpenBGM and turns the music off, and leaves
        // the effects alone; unmuting then brings back the music only. Muting twice does no harm,
        // as the second call finds the setting off.
        if (isMute ? settings.IsOpenBackground : isOpenBGM) (isOpenBGM, settings.IsOpenBackground) = (isMute, !isMute);
        if (isMute ? settings.IsOpenAudioEffect : isOpenSFX) (isOpenSFX, settings.IsOpenAudioEffect) = (isMute, !isMute);
    }

    static void OnVoiceKeyApplied(bool isGranted) => LogCtrl.Info(isGranted ? "离线语音许可申请成功" : "离线语音许可申请失败");

    static void RefuseUpload(string logLine)
    {
        LogCtrl.Debug(logLine);
        MessageTipsManager.ShowMessage(LangStringDefine.Voice_CantSend);
    }

    void EndRecording(VoiceService service)
    {
        endRecordTime = Now;
        // Stopped before the cancel mark is looked at, or the microphone would run on after a
        // swipe.
        service.StopRecording(endRecordTime - startRecordTime);
        if (IsCancelVoiceMsg) return;
        if (currentVoiceMode == VoiceMode.SpeechToText) service.Transcribe(OnSpeechToText);
        else if (endRecordTime - startRecordTime > Common_Time_Audio)
            MessageTipsManager.ShowMessage(LangStringDefine.Voice_TooLong, Common_Time_Audio);
        else if (service.Upload(Path.Join(Recordings, "recrodFile"), OnVoiceUploaded)) isUploadRecord = true;
        else RefuseUpload("上传失败2");
    }

    void OnVoiceUploaded(string? fileId)
    {
        isUploadRecord = false;
        if (fileId is null) MessageTipsManager.ShowMessage(LangStringDefine.Voice_NotSent);
        else if (currentVoiceMode == VoiceMode.Messages && CheckSpeaker(CurrentChannel))
        {
            // Whole seconds, rounded up: 3.2 becomes 4.
            var clip = new ChatAudioContent(fileId, (int)MathF.Ceiling(endRecordTime - startRecordTime));
            SendChat(new(EnumChatBodyType.Audio) { Channel = CurrentChannel, To = AudioPrivateUID, Content = clip.ToString() });
        }
    }

    void OnVoiceDownloaded(string? file, string fileId)
    {
        LogCtrl.Debug($"下载完成：{file is not null}");
        // Removed after a failure as well, or the clip could not be asked for again.
        downloading.Remove(fileId);
        if (file is null)
        {
            IsPlaying = false;
            MessageTipsManager.ShowMessage(LangStringDefine.Voice_NotArrived);
            return;
        }
        // Stored before the call below, which would otherwise start the download anew.
        downloadRecordDict[fileId] = file;
        PlayRecrod(fileId, isClearAutoPlay: false);
    }

    void OnVoicePlayed()
    {
        IsPlaying = false;
        // The game's sound returns between clips; PlayRecrod mutes it again once the next file is
        // there.
        MuteSound(false);
        if (fileIdQueue.TryDequeue(out string? next)) PlayRecrod(next, isClearAutoPlay: false);
    }

    void OnSpeechToText(string? result)
    {
        if (result is null) MessageTipsManager.ShowMessage(LangStringDefine.Voice_NotUnderstood);
        else Tell(NotificationNames.CHAT_AUDIO_SPEECHTOTEXT, result);
    }

    void ReleaseVoice()
    {
        if (voice is null) return;
        // A clip may be cut off here, so the sound is given back without waiting for
        // OnVoicePlayed.
        MuteSound(false);
        voice.Dispose();
        voice = null;
        isUploadRecord = IsPlaying = false;
        currentVoiceMode = VoiceMode.Messages;
        downloadRecordDict.Clear();
        downloading.Clear();
        fileIdQueue.Clear();
        alreadyListenList.Clear();
    }
}
