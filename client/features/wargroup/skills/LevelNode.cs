using Engine.UI;

/// <summary>A war group's skill, the player's level of it, and how far he is towards the next.</summary>
public sealed class LevelNode : Component
{
    [Child("name")] readonly Label _name = null!;
    [Child("level")] readonly Label _level = null!;
    [Child("icon")] readonly Picture _icon = null!;
    [Child("progress")] readonly ProgressBar _progress = null!;
    [Child("progress/progressNum")] readonly Label _progressNum = null!;

    public void Refresh(WarGroupSkillPrototype config)
    {
        Utilities.SetItemIcon(_icon, config, makePix: false);
        (_name.Text, _level.Text) = (config.Name, Lang.SomeLevel.With(config.skillLevel));
        int gathered = WarGroupManager.Instance.GetSkillDataById(config.PrototypeId)?.NowExp ?? 0;
        _progress.Value = config.exp < 1 ? 0 : (float)gathered / config.exp;
        _progressNum.Text = $"{gathered}/{config.exp}";
    }
}
