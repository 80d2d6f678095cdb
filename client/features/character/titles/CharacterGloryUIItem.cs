/*
 * Draws one title's row once GloryRow has filled the parts it shares with achievements. Ownership,
 * the worn title and the new mark come from the row's data and TitleManager. Both buttons only
 * send a request: WearId changes when TitleModule handles the answer, whose notification makes the
 * page draw its rows again.
 */
using Engine.UI;
using GloryData = GloryPrototypeGroup.GloryData;

/// <summary>A title: what it takes or how long it lasts, and the button that puts it on or takes it off.</summary>
public sealed class CharacterGloryUIItem : GloryRow
{
    /// <summary>Its titles always look one step away.</summary>
    const int groupWithoutProgress = 501;

    [Child("time")] readonly Label time = null!;
    [Child("mismatch")] readonly Node notObtained = null!;
    [Child("wearBtn")] readonly Node wear = null!;
    [Child("getoffBtn")] readonly Node takeOff = null!;

    protected override void ShowState(GloryData data, int reached)
    {
        var (row, titles) = (data.config, TitleManager.Instance);
        bool worn = titles.WearId == row.PrototypeId;
        title.Node.Active = row.Icon == "";
        notObtained.Active = !data.obtain;
        wear.Active = data.obtain && !worn;
        takeOff.Active = worn;
        progress.Node.Active = !data.obtain && row.ShowProgressDesc;
        // For group 501 the real progress is ignored: with a MaxProgress of 10 the label reads
        // 9/10.
        progress.Text = $"{(row.GroupId == groupWithoutProgress ? row.MaxProgress - 1 : reached)}/{row.MaxProgress}";
        this.ShowRedPoint(data.obtain && titles.IsNew(row.Type, row.GroupId));
        ShowTime(data);
        wear.OnClick(() =>
        {
            TitleModule.SendWearGlory(row.PrototypeId);
            titles.RemoveFromNewGet(row.Type, row.GroupId);
        });
        takeOff.OnClick(TitleModule.SendGetOffGlory);
    }

    void ShowTime(GloryData data)
    {
        // Must come first, or a countdown begun by an earlier call could overwrite the text set
        // below.
        Countdown.Stop(time);
        time.Text = !data.obtain && data.config.TimeDescId > 0 ? data.config.TimeDesc : "";
        // A timeLimit of -1, for never, lies below the present time, so such a title gets no
        // countdown.
        if (data.obtain && data.timeLimit > TimeManager.GetTimeStamp()) Countdown.Begin(time, data.timeLimit, TimeLeft);
    }

    static string TimeLeft(long milliseconds) =>
        milliseconds < 1 ? "" : Lang.GloryLastTime.With(Utilities.GetTimeColddownString(milliseconds));
}
