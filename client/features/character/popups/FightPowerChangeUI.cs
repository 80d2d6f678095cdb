/// <summary>The player's power has risen: its digits roll to the new number. Parameters: the new power and the old one.</summary>
public sealed class FightPowerChangeUI : BaseUI
{
    [Child("zhandouli_zi")] readonly FightPowerNumberChange number = null!;
    [Child("EffectPoint")] readonly Node effect = null!;
    [Child("onSign")] readonly Node onSign = null!;

    /// <summary>It stands on the sign of an open window, where count-downs are read else.</summary>
    public bool IsOnSign { get; private set; }

    /// <summary>Takes the place of a pop-up that is still open.</summary>
    public static void Open(long now, long before)
    {
        Screens.CloseUI(EnumUIType.FightPowerChangeUI);
        Screens.OpenUI(EnumUIType.FightPowerChangeUI, [now, before]);
    }

    public override void OnLoad()
    {
        Screens.Set2Top(Node);
        IsOnSign = Screens.HasMutexUI;
        if (IsOnSign) number.Node.Position = onSign.Position;
        if (IsOnSign && !PopUps.IsShown) number.Node.LocalScale = Vector3.One;      // else it would lie over the offers
        PlayEffect(before: Param<long>(1), now: Param<long>(0));
    }

    public void PlayEffect(long before, long now)
    {
        if (now < before)
        {
            OnFinish();
            return;
        }
        number.StartPlayChangeAni(before, now, OnFinish);
        UIParticleController.PlaySetting(effect, SystemPrototype.FightValueUp);
    }

    public void OnFinish() => Close();
}
