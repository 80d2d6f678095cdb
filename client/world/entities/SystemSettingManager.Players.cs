/// <summary>What the settings do to the figures in view.</summary>
public sealed partial class SystemSettingManager
{
    partial void LimitPlayers() => EntityManager.Instance.LimitPlayers(PlayerNumValue);
}
