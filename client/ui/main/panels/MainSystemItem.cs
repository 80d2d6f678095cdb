using Engine.UI;

/// <summary>The server's clock, the connection and the battery.</summary>
public sealed class MainSystemItem : Component
{
    const float first = 1, interval = 10;       // seconds

    [Child("Label_Time")] readonly Label label_Time = null!;
    [Child("wifi")] readonly Sprite _spWifi = null!;
    [Child("power{0}", First = 0)] readonly ProgressBar[] _powerProgress = null!;
    [Child("powerLow")] readonly ProgressBar _powerProgressLow = null!;

    /// <summary>One to four bars.</summary>
    public static string GetWifiSpriteName(int level) => $"main_wifi{Math.Clamp(level, 1, 4)}";

    /// <summary>Shows three thirds; an almost empty battery has a look of its own.</summary>
    public void ShowBattery(int percent)
    {
        int thirds = percent > 66 ? 3 : percent >= 34 ? 2 : 0;
        float rest = percent > 99 ? 1 : Math.Max(percent - 1, 0) % 33 / 33f;
        for (int i = 0; i < _powerProgress.Length; i++)
        {
            _powerProgress[i].Node.Active = i < thirds;
            _powerProgress[i].Value = i == thirds - 1 ? rest : 1;
        }
        _powerProgressLow.Node.Active = thirds == 0;
        _powerProgressLow.Value = rest;
    }

    protected override void OnStart()
    {
        ShowTime();
        Repeat(first, interval, ShowTime);
        Repeat(first, interval, ShowWifiState);
        Repeat(first, interval, () => ShowBattery(Game.Instance.PlatformTools.GetBatteryInfo()));
    }

    void ShowWifiState() => _spWifi.SpriteName = GetWifiSpriteName(Game.Instance.PlatformTools.GetWifiState());

    void ShowTime() => label_Time.Text = $"{TimeManager.Instance.CurrentTimeWithTimezone:HH:mm}";
}
