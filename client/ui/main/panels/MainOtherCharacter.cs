using Engine.UI;
using static EnumAttributeType;

/// <summary>Whom the player has selected, and how well that one is.</summary>
public sealed class MainOtherCharacter : Component
{
    [Child("objectNode")] readonly Node _objectNode = null!;
    [Child("profession_Texture")] readonly Picture _txHeadIcon = null!;
    [Child("btnMenu")] readonly Button _btnMenu = null!;
    [Child("Name_Label")] readonly Label _labName = null!;
    [Child("Lv_Sprite")] readonly Node _levelBadge = null!;
    [Child("Lv_Label")] readonly Label _labLv = null!;
    [Child("HP_Slider")] readonly UIProgressTween _sprHP = null!;
    [Child("HP_Label")] readonly Label _labHP = null!;

    protected override void OnWake()
    {
        this.Listen(NotificationNames.SELECT_PLAYER, EventSelectPlayer);
        this.Listen(NotificationNames.CLEAR_SELECT_PLAYER, EventClearSelectPlayer);
        this.Listen(NotificationNames.REFRESH_TARGET_ATTIBUTE, RefreshAttribute);
        this.Listen(NotificationNames.TEAM_REFRESH_PLAYER_STATUS, RefreshPlayerTeamStatus);
        _txHeadIcon.OnClick(EventClickbtnMenu);
        _btnMenu.OnClick(EventClickbtnMenu);
    }

    static PlayerEntity? SelectedPlayer =>
        EntityManager.Instance.GetEntity<CharacterEntity>(TargetManager.Instance.curTargetId) as PlayerEntity;

    static void EventClickbtnMenu()
    {
        if (SelectedPlayer is { } player)
            TeamModule.Instance.SendGetPlayerTeamStatus(player.entityId, EnumCheckPlayerTeamStatusType.MainOtherCharacter);
    }

    static void RefreshPlayerTeamStatus(Notification answer)
    {
        if (answer.GetParam<EnumCheckPlayerTeamStatusType>(0) != EnumCheckPlayerTeamStatusType.MainOtherCharacter) return;
        if (SelectedPlayer is { } player && player.entityId == answer.GetParam<long>(1) && answer.Content is int status)
            ShowMenu(player, status);
    }

    static void ShowMenu(PlayerEntity player, int teamStatus)
    {
        const int playerMenu = 300;
        List<object> status = [player.entityId, teamStatus, player.entityName];
        Dictionary<EnumButtonFunction, object?> parameters = new()
        {
            [EnumButtonFunction.CheckPlayerInfoBF] = player.entityId,
            [EnumButtonFunction.ChatToPlayerBF] = FriendManager.CreateFriendInfo(player),
            [EnumButtonFunction.AddFriendBF] = player.entityId,
            [EnumButtonFunction.ApplyTeamBF] = status,
        };
        if (!TeamModule.Instance.IsFull) parameters[EnumButtonFunction.InviteTeamBF] = status;
        PopMenu.Show(playerMenu, new(Input.Pointer, 0), parameters, isScreenPos: true);
    }

    /// <summary>The content is the number of whoever was selected.</summary>
    void EventSelectPlayer(Notification notification)
    {
        var entity = notification.Content is long selected ? EntityManager.Instance.GetEntity<CharacterEntity>(selected) : null;
        _objectNode.Active = entity is not null;
        if (entity is not null) SetItemData(entity, isInit: true);
    }

    void EventClearSelectPlayer(Notification notification) => _objectNode.Active = false;

    void RefreshAttribute(Notification notification)
    {
        if (notification.Content is CharacterEntity entity && entity.entityId == TargetManager.Instance.curTargetId)
            SetItemData(entity, isInit: false);
    }

    /// <param name="isInit">The plate turns to somebody else; its bar jumps to the value.</param>
    void SetItemData(CharacterEntity entity, bool isInit)
    {
        var row = entity.GetEntityType() is EEntityType.Npc or EEntityType.Moster or EEntityType.Gather or EEntityType.Device
            ? NPCPrototype.Of(entity.EntitySid) : null;
        var player = entity as PlayerEntity;
        var pet = entity.GetEntityType() == EEntityType.Pet ? entity : null;        // another player's
        var breed = pet is null ? null : PetBasisPrototype.Of(pet.EntitySid);
        _labName.Text = row?.Name ?? entity.entityName;
        _btnMenu.Node.Active = player is { IsUser: false };
        int level = row switch
        {
            null => (player ?? pet)?.level ?? 0,
            { Level: > 0 } when entity.GetIntAttribute((int)Level) is > 0 and var risen => risen,       // to keep up with the player
            _ => row.Level,
        };
        (_labLv.Text, _levelBadge.Active) = ($"{level}", level > 0);        // townsfolk have none
        Utilities.SetItemIcon(_txHeadIcon, row?.headIcon ?? breed?.headIcon ?? player?.HeadIcon, makePix: false);
        if (entity.EntityAttribute is null) return;
        _sprHP.SetSpriteValue(CharacterHelp.GetUserValueRate(entity, HP, MaxHP), isPlay: !isInit);
        _labHP.Text = row is { ShowHP: false } ? "" : $"{entity.curHp}/{entity.maxHp}";
    }
}
