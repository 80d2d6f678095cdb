using Engine.UI;

/// <summary>An achievement and its rewards. Parameter: its row id.</summary>
public sealed class NewAchievementUI : NewThingUI
{
    const float widestIcon = 100;

    [Child("desTitle")] readonly Label _titleLabel = null!;
    [Child("chenghaomingchengtu")] readonly Picture _titleSprite = null!;
    [Child("gd")] readonly Table _gd = null!;

    int gloryId;

    protected override float SecondsOpen => 10;

    public override void SetUI(object?[] uiParams)
    {
        gloryId = Param<int>(0);
        if (GloryPrototype.Of(gloryId) is not { } row) return;
        (_titleLabel.Text, _desLabel.Text) = (row.Name, row.GetDescription());
        Utilities.SetItemIcon(_titleSprite, row.Icon, true);
        if (_titleSprite.Width > widestIcon) _titleSprite.Size *= widestIcon / _titleSprite.Width;
        foreach (var reward in row.Reward)
            if (reward is [var kind, var thing, var count])
                UIUtility.LoadAndInstance<CommonIcon>(_gd, "CommonIconItem")?.Init(kind, thing, count, 1, isShowTouchTips: false);
        _gd.Reposition();
    }

    public override void OnLoad()
    {
        base.OnLoad();
        Node.OnClick(() =>
        {
            Close();
            Screens.OpenMutexUI(isCloseOthers: true, EnumUIType.TitleUI, [EnumCharacterUIType.Achievement]);
        });
    }

    protected override void Act()
    {
        TitleModule.SendReceiveAchieveReward(gloryId);
        TitleManager.Instance.RemoveFromNewGetAchievement();
    }
}
