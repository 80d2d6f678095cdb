/*
 * Shows the current identity's name, description, level and progress, and redraws when experience,
 * level or identity changes. Its change button doesn't switch the identity itself but sends the
 * player to the NPC set in the system table.
 */
using Engine.UI;

/// <summary>What the player's identity is, how far he has come in it, and the way to another.</summary>
public sealed class IdentityPanelDescPart : Component
{
    const float stopsBefore = 2, searchRadius = 5;

    [Child("icon")] readonly Picture icon = null!;
    [Child("name")] readonly Label title = null!;
    [Child("desc")] readonly Label desc = null!;
    [Child("level")] readonly Label level = null!;
    [Child("progress")] readonly ProgressBar progress = null!;
    [Child("changeBtn")] readonly Button change = null!;
    [Child("tishiBtn")] readonly Button help = null!;

    protected override void OnWake()
    {
        change.OnClick(WalkToNpc);
        help.OnClick(() => CharacterHelp.ShowHelpNote(LangStringDefine.IndentitySkillExp, LangStringDefine.IndentitySkillDes));
        this.Follow(Refresh, NotificationNames.IDENTITY_RERFESH_EXP_LEVEL, NotificationNames.IDENTITY_CHANGE_IDENTITY);
    }

    void Refresh()
    {
        var identity = IdentityManager.Instance;
        // Without a row for the current camp the labels keep what they showed before.
        if (IdentityPrototype.Of((int)identity.identityCamp) is not { } row) return;
        Utilities.SetItemIcon(icon, row.Icon, makePix: false);
        (title.Text, desc.Text, level.Text) = (row.Name, row.Desc, $"{identity.identityLevel}");
        // The bar is the share of this level's need, such as 80 of 100; without a level row there
        // is nothing to measure against, and it is shown full.
        if (identity.LevelRow is { } reached) progress.ShowShare(identity.curExp, reached.needExp);
        else progress.ShowFull();
    }

    static void WalkToNpc()
    {
        // A missing or empty setting makes the button do nothing, and the panel stays open.
        if (SystemPrototype.GetStringParam(SystemPrototype.ChangeIdentityNpcPos) is not { Length: > 0 } place) return;
        var npc = new ScenePosNpc();
        // Parse has to run first: scene, position and NPC id are all read from this object below.
        npc.Parse(place);
        Screens.CloseMutexUI(EnumUIType.IdentityPanel);
        MapTransferManager.TransferMapSid(npc.SceneId, npc.Pos, null, npc.NpcSid, isSelect: true, stopsBefore, searchRadius);
    }
}
