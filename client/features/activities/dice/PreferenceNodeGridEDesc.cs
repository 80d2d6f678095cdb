using Engine.UI;

/// <summary>The start of a dice board, or a cell with a rule, which a click explains.</summary>
[Control("Preference_NodeGridEGridDesc")]
public sealed class PreferenceNodeGridEDesc : PreferenceNodeGridEItemBase
{
    [Child("icon")] readonly Picture icon = null!;
    [Child("labName")] readonly Label labName = null!;

    public override void SetContent(PreferenceMonopolyGrid grid)
    {
        var row = grid.TempletInfo;
        labName.Text = row.Describe;
        Utilities.SetItemIcon(icon, row.Icon, makePix: false);
        Node.OnClick(() =>
        {
            GiftManager.HideTipsGameReward();
            if (row.Describe == "" || row.TipsInfo == "") CloseHelpNote();
            else CharacterHelp.ShowHelpNote(row.Describe, row.TipsInfo);
        });
    }
}
