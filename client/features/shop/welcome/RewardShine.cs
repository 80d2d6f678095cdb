using Engine.UI;

/// <summary>Makes the icons of rewards stand out.</summary>
public static class RewardShine
{
    /// <summary>A row's effects, one for each of its rewards; 0 for none.</summary>
    public static int[] ReadEffects(XmlRow element) =>
        [.. element.Text("effect").Split('|').Select(piece => int.TryParse(piece, out int id) ? id : 0)];

    public static void ShowShining(this Grid icons, List<GameReward> rewards, Func<int, int> effectAt) =>
        icons.Show(rewards.Index(), (CommonIcon icon, (int Index, GameReward Item) reward) =>
        {
            icon.Show(reward.Item);
            UIParticleController.KeepAt(icon.TxIcon!.Node, effectAt(reward.Index));
        });
}
