using System.Collections;
using Engine.UI;

/// <summary>What lies over a cut-scene: its fades, subtitles and typed captions, and the way past it.</summary>
public sealed class SubTitleUI : WindowUI
{
    const float fadeSpeed = 1.5f;       // of the whole way, a second

    [Child("sub")] readonly Label lblSub = null!;
    [Child("printer")] readonly Label lblPrinter = null!;
    [Child("mask")] readonly Node goMask = null!;
    [Child("btnSkip")] readonly Node btnSkip = null!;
    [Child("subbg")] readonly Node spBg = null!;
    [Child("ta")] readonly Widget spMask = null!;

    readonly Queue<string> printerQueue = new();
    bool isCanClick = true, isFade;
    float printerInterval, fadeTo;
    double printTime;
    Action? callback;

    protected override Backdrop Backdrop => Backdrop.Clear;

    static CutscenePrototype? cp => CutscenePrototype.Of(CinemaManager.Instance.CurrentCutsceneId);

    public override void OnAwake()
    {
        spMask.Alpha = 0;
        HidePrinter();
        goMask.OnClick(() => btnSkip.Active |= isCanClick && CinemaManager.IsShowing && CinemaManager.Instance.CanSkip());
        btnSkip.OnClick(() =>
        {
            CinemaManager.Instance.Skip();
            HideSkipButton();
        });
        this.Listen(NotificationNames.Cinema_Subtitle_Start, ShowSubtitle);
        this.Listen(NotificationNames.Cinema_Subtitle_End, HidePrinter);
        this.Listen(NotificationNames.Cinema_SubtitlePrinter_Start, StartPrinter);
        this.Listen(NotificationNames.Cinema_SubtitlePrinter_End, EndPrinter);
    }

    public override void OnRelease() => CinemaManager.Instance.ScreenClosed();

    /// <summary>From where the last fade has got to; that one's callback is dropped.</summary>
    public void Fade(bool isFadeBlack, Action? callback) => (fadeTo, this.callback, isFade) = (isFadeBlack ? 1 : 0, callback, true);

    public void HideSkipButton() => btnSkip.Active = isCanClick = false;

    public void HidePrinter()
    {
        lblSub.Text = "";
        EndPrinter();
    }

    public override void OnUpdate(float deltaTime)
    {
        while (Clock.Time >= printTime && printerQueue.TryDequeue(out string? next))
            (lblPrinter.Text, printTime) = (lblPrinter.Text + next, printTime + printerInterval);
        if (!isFade) return;
        spMask.Alpha = Math.Clamp(spMask.Alpha + (fadeTo > 0 ? deltaTime : -deltaTime) * fadeSpeed, 0, 1);
        if (spMask.Alpha != fadeTo) return;
        isFade = false;
        callback?.Invoke();
    }

    void ShowSubtitle(Notification notification)
    {
        if (notification.Content is not int index || Line(cp?.Subtitles, index) is not { } line) return;
        lblSub.Text = Utilities.FormatFailReturnOrigin(line, Markup.Literal(EntityManager.User?.entityName));
        spBg.Active = true;
    }

    /// <summary>An ampersand is a line break, and comes with the letter after it.</summary>
    void StartPrinter(Notification notification)
    {
        if (notification.Content is not Hashtable wish || wish["t"] is not int index || Line(cp?.PrinterSubtitles, index) is not { } line)
            return;
        (printerInterval, printTime, lblPrinter.Text) = (wish["i"] as float? ?? 0, Clock.Time, "");
        printerQueue.Clear();
        for (int i = 0; i < line.Length; i++)
            printerQueue.Enqueue(line[i] == '&' ? "\n" + (++i < line.Length ? line[i] : "") : $"{line[i]}");
    }

    void EndPrinter()
    {
        printerQueue.Clear();
        (lblPrinter.Text, spBg.Active) = ("", false);
    }

    static string? Line(string[]? lines, int index)
    {
        int id = CinemaManager.Instance.CurrentCutsceneId;
        if (lines is null or []) LogCtrl.Debug($"id:{id}没有字幕信息！");
        else if ((uint)index >= lines.Length) LogCtrl.Debug($"字幕下标超出了范围！！！！ prototypeId :{id} index:{index}");
        return lines?.ElementAtOrDefault(index);
    }
}
