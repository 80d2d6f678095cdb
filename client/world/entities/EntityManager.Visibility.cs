/// <summary>Who is seen.</summary>
public sealed partial class EntityManager
{
    /// <summary>Whether other players and their pets are drawn, as the player chose.</summary>
    public bool IsShowOtherEntity
    {
        get;
        set
        {
            field = value;
            ChangeLayers();
        }
    } = true;

    /// <summary>Nobody walks through the picture while the player tries something on.</summary>
    public bool UserIsDressing
    {
        get;
        set
        {
            field = value;
            ChangeLayers();
        }
    }

    public bool DrawsOthers => IsShowOtherEntity && !UserIsDressing;

    /// <summary>Nobody in view is still waiting for his body.</summary>
    public bool AllAreDressed =>
        _mapCharacter.Values.OfType<CharacterEntity>()
            .All(static one => one.characterInstance is not { } model || model.GetModelObj() != null);

    /// <summary>Of the other players in view only so many stay to be seen.</summary>
    public void LimitPlayers(int count)
    {
        var players = GetEntityForType<PlayerEntity>(EEntityType.Player).Where(player => !player.IsInScreen);
        foreach (var (place, player) in players.Index()) player.IsLeftOut = place >= count && TeamModule.GetMember(player.entityId) is null;
        ChangeLayers();
    }

    /// <summary>Whoever was one too many comes into sight when others have gone, or when he joins the player's team.</summary>
    void FillGaps()
    {
        if (GetEntityForType<PlayerEntity>(EEntityType.Player).Exists(player => player.IsLeftOut))
            LimitPlayers(SystemSettingManager.Instance.PlayerNumValue);
    }

    /// <summary>Every model, the player's too, and every plate.</summary>
    public void SetAllEntityVisible(bool visible)
    {
        ActorManager.Instance.rootTran.Active = visible;
        SetAllHeadUIVisible(visible);
    }

    public void SetAllHeadUIVisible(bool visible) =>
        ObjectCommon.SetObjActive(Screens.GetUI<UIHeadPanel>(EnumUIType.HeadUI)?.headInfoRootTran, visible);

    /// <summary>All plates but the player's.</summary>
    public void RefreshAllEntityHeadUI()
    {
        foreach (var entity in _mapCharacter.Values) entity.RefreshHeadInfo();
    }

    /// <summary>A player's plate, and that of his pet, whose name has his colour.</summary>
    public void RefreshHeadUIOf(BaseEntity player)
    {
        player.RefreshHeadInfo();
        foreach (var entity in _mapCharacter.Values)
            if ((entity as OtherPetEntity)?.masterId == player.entityId) entity.RefreshHeadInfo();
    }

    void EventRefreshTeamMember(Notification notification)
    {
        _user?.RefreshHeadInfo();
        RefreshAllEntityHeadUI();
        FillGaps();
    }

    void ChangeLayers()
    {
        foreach (var entity in _mapCharacter.Values) (entity as CharacterEntity)?.ChangeLayer();
    }
}
