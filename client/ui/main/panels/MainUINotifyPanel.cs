/// <summary>The main screen's notices: it cheers when the player gains a level.</summary>
public sealed class MainUINotifyPanel : Component
{
    protected override void OnStart() => this.Listen(NotificationNames.PLAYER_ATTRIBUTE_LEVEL_CHANGE, LevelUpNotify);

    void LevelUpNotify() =>
        ParticelAttachManager.Instance.AddAttachFxByEffectID(SystemPrototype.GetIntParam(SystemPrototype.LevelUpEffect_MAINUI), 0, Node);
}
