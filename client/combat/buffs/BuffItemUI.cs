using Engine.UI;

/// <summary>A buff in the list, with the time that it has left.</summary>
public sealed class BuffItemUI : Component, ICell<Buff>
{
    /// <summary>What lasts longer shows no time.</summary>
    const long week = 7 * TimeSpan.MillisecondsPerDay;

    [Child("icon")] readonly Picture _txIcon = null!;
    [Child("name")] readonly Label _lbName = null!;
    [Child("desc")] readonly Label _lbDesc = null!;
    [Child("lastTime")] readonly Label _lbLastTime = null!;

    public void Show(Buff buff)
    {
        Utilities.SetItemIcon(_txIcon, buff.config?.Icon, makePix: false);
        (_lbName.Text, _lbDesc.Text) = (buff.buffName, buff.config?.Desc ?? "");
        Countdown.Begin(_lbLastTime, buff.endTime, static left => left < week ? Utilities.GetTimeColddownString(left) : "");
    }
}
