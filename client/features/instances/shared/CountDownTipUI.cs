using Engine.UI;

/// <summary>A line of words over seconds that count down; it closes when they have passed 0. Its file has a "countDownTip".</summary>
public abstract class CountDownTipUI : BaseUI
{
    [Child("parent")] readonly Node line = null!;
    [Child("parent/tips")] readonly Label lblTips = null!;
    [Child("parent/time")] readonly Label lblTime = null!;

    readonly MainOtherCharacter? foesBar = Node.FindComponent<MainOtherCharacter>();

    int countDownTime;
    Timer? ticks;

    public override void OnAwake() => ShowFoesBar(false);

    public override void OnRelease()
    {
        ticks?.Cancel();
        ShowFoesBar(true);
    }

    /// <summary>The risen power is read first, and a window isn't covered; the seconds go on.</summary>
    public override void OnUpdate(float deltaTime) =>
        line.Active = !MessageTipsMiddleUI.IsWindowOpen
            && Screens.GetUI<FightPowerChangeUI>(EnumUIType.FightPowerChangeUI) is not { IsOnSign: true };

    /// <param name="firstTick">Seconds until the number first falls.</param>
    protected void Begin(int seconds, string tips, float firstTick)
    {
        (countDownTime, lblTime.Text, lblTips.Text) = (seconds, $"{seconds}", tips);
        ticks?.Cancel();
        ticks = Timer.Start(firstTick, countDown, every: 1, count: Math.Max(0, seconds) + 1, owner: this);
    }

    /// <summary>The line stands in its place, and somebody may still be selected.</summary>
    void ShowFoesBar(bool on)
    {
        if (foesBar is { Ending: false }) foesBar.Node.Active = on;
    }

    void countDown()
    {
        if (--countDownTime < 0) Close();
        else lblTime.Text = $"{countDownTime}";
    }
}
