/*
 * Draws one member from three sources that arrive separately: the team's entry through Show, the
 * entity in view through RefreshImportainData, and the position told by the server through
 * RefreshMemberData. Show must come first, as the other two work on the member it stores.
 */
using Engine.UI;

/// <summary>A member on the main screen: who he is, how well, and where.</summary>
public sealed class TeamMainUIMenberInfoCell : Component
{
    const float near = 5;

    [Child("Label_Name")] readonly Label label_Name = null!;
    [Child("Label_Level")] readonly Label label_Level = null!;
    [Child("Label_SceneName")] readonly Label label_SceneName = null!;
    [Child("Label_Online")] readonly Label label_Online = null!;
    [Child("Texture_Job")] readonly Picture texture_Job = null!;
    [Child("Texture_Identity")] readonly Picture texture_Identity = null!;
    [Child("Texture_Caption")] readonly Node texture_Caption = null!;
    [Child("Slider_HP")] readonly ProgressBar slider_HP = null!;
    [Child("Sprite_Black")] readonly Node sprite_Black = null!;

    /// <summary>
    /// Starts as a blank member, so the refreshes need no null check before the first Show.
    /// </summary>
    public TeamMember TeamMemberInfo { get; private set; } = new();

    public void Show(TeamMember member)
    {
        // Team replies show the same player again and again; resetting just for a different one
        // keeps his last health, place and offline mark. A new player counts as online until his
        // position says otherwise.
        if (member.PlayerID != TeamMemberInfo.PlayerID)
        {
            (slider_HP.Value, label_SceneName.Text, texture_Identity.Node.Active) = (1, "", false);
            RefreshOnline(onLine: 1);
        }
        TeamMemberInfo = member;
        label_Name.Text = member.NickName;
        Utilities.SetItemIcon(texture_Job, Portraits.Of(member.ProfessionId, member.Sex), makePix: false);
        texture_Caption.Active = member.PlayerID == TeamModule.Instance.CaptainInfo?.PlayerID;
        RefreshImportainData();
    }

    /// <summary>Out of view, he keeps the health that was last seen.</summary>
    public void RefreshImportainData()
    {
        var entity = EntityManager.Instance.GetEntity<PlayerEntity>(TeamMemberInfo.PlayerID);
        label_Level.Text = $"{entity?.level ?? TeamMemberInfo.Level}";
        if (entity is null) return;
        slider_HP.Value = CharacterHelp.GetUserValueRate(entity, EnumAttributeType.HP, EnumAttributeType.MaxHP);
        // Passes the fighting value seen on the entity back to the module, whose team total uses
        // it.
        TeamModule.Instance.RefreshTeamMemberInfo(entity);
    }

    public void RefreshMemberData(PlayerPos pos)
    {
        // Stops here for an offline member, or the lines below would write a place over the
        // emptied label.
        if (RefreshOnline(pos.OnLine)) return;
        bool isHere = pos.SceneID == ModuleHelper.sceneModule?.sceneId;
        sprite_Black.Active = !isHere;
        label_SceneName.Text = isHere ? Distance(pos) : SceneMapPrototype.Of(pos.SceneID)?.Name ?? "";
        // The position's camp decides whether the icon shows, but the icon itself comes from the
        // identity in the team's entry.
        bool showsIdentity = TeamMemberInfo.IdentityId != 0
            && (EnumIdentityType)pos.Camp is EnumIdentityType.BusinessMan or EnumIdentityType.ArmedEscort or EnumIdentityType.Robber;
        texture_Identity.Node.Active = showsIdentity;
        if (showsIdentity)
            Utilities.SetItemIcon(texture_Identity, SystemPrototype.GetIdentityIcon(TeamMemberInfo.IdentityId), makePix: false);
    }

    /// <returns>Whether he is offline.</returns>
    bool RefreshOnline(int onLine)
    {
        // One test drives both nodes, so coming online also lifts the dark cover;
        // RefreshMemberData may then lay it again for another scene.
        bool isOffline = label_Online.Node.Active = sprite_Black.Active = onLine == 0;
        if (isOffline) (label_Online.Text, label_SceneName.Text) = (Lang.Offline, "");
        return isOffline;
    }

    /// <summary>
    /// Height is ignored, and the player's own cell stays empty. The fraction is cut off: 4.9 reads
    /// as near, 5.0 as 5m, 12.8 as 12m.
    /// </summary>
    static string Distance(PlayerPos pos)
    {
        if (EntityManager.User is not { } user || pos.PlayerID == user.entityId) return "";
        float metres = CommonMathUtils.DistanceRejectY(user.position, CommonUtils.ToVector3(pos.Pos));
        return metres < near ? Lang.Team_Near : $"{(int)metres}m";
    }
}
