/*
 * Draws the player's own rank beside the next one, or alone when there is no next. Show reads
 * everything anew and keeps the next rank in _config, on which ShowCost and Raise depend. A
 * changed bag or fight power redraws only the cost, a refreshed title the whole page. Raise only
 * sends the request.
 */
using Engine.UI;

/// <summary>The player's rank of honour, what the next one gives and takes, and the button that raises him.</summary>
[Control("Character_HonorTitle")]
public sealed class CharacterHonorTitleUI : Component
{
    [Child("fullNode")] readonly Node fullNode = null!;
    [Child("fullNode/honor")] readonly CharacterHonorDescItem topRank = null!;
    [Child("upgradeNode")] readonly Node upgradeNode = null!;
    [Child("upgradeNode/honorNode/honor0")] readonly CharacterHonorDescItem ownRank = null!;
    [Child("upgradeNode/honorNode/honor1")] readonly CharacterHonorDescItem nextRank = null!;
    [Child("upgradeNode/descNode/levelupBtn")] readonly Button raise = null!;
    [Child("upgradeNode/descNode/itemTemplate")] readonly UIItemNormalScr cost = null!;
    [Child("upgradeNode/descNode/empty")] readonly Node noCost = null!;
    [Child("upgradeNode/descNode/power")] readonly Label power = null!;
    [Child("listview/lines")] readonly Grid lines = null!;
    [Child("listview/effect")] readonly Node effect = null!;
    [Child("helpBtn")] readonly Button help = null!;

    /// <summary>The next rank; none at the top.</summary>
    HonorTitlePrototype? _config;

    static int Power => EntityManager.User?.GetIntAttribute((int)EnumAttributeType.Fighting) ?? 0;

    public void Show()
    {
        // Stops before SeeHonorPage, so that a refresh behind a hidden page doesn't count as the
        // player having seen it.
        if (!Node.ActiveInTree) return;
        TitleManager.Instance.SeeHonorPage();
        // Cleared first, so that after an early return ShowCost and Raise find no rank left from
        // before.
        _config = null;
        if (EntityManager.User?.GetIntAttribute((int)EnumAttributeType.HonorTitle) is not { } id) return;
        if (HonorTitlePrototype.Of(id) is not { } own)
        {
            LogCtrl.Error("当前头衔配置获取不到 {0}", id);
            return;
        }
        _config = HonorTitlePrototype.Of(own.nextId);
        (upgradeNode.Active, fullNode.Active) = (_config is not null, _config is null);
        if (_config is null) topRank.Show(own);
        else
        {
            ownRank.Show(own);
            nextRank.Show(_config);
            ShowCost();
        }
        // Below the top, an attribute that the own rank lacks starts from 0. At the top there is
        // no lower rank, so the previous values are -1 and each line shows just one amount,
        // without an arrow.
        CharacterHonorTitleAttrItem.Show(lines, _config?.StepsFrom(own) ?? own.StepsFrom(null));
    }

    protected override void OnWake()
    {
        raise.OnSingleClick(Raise);
        help.OnClick(() => Screens.OpenMutexUI(EnumUIType.HonorTitleTipPanel));
        this.Listen(NotificationNames.HONOR_TITLE_REFRESH, Show);
        this.Listen(ShowCost, NotificationNames.REFRESH_PACKAGE_ALL_ITEM, NotificationNames.PLAYER_ATTRIBUTE_FIGHT_CHANGE);
        this.Listen(NotificationNames.GLORY_LEVEL_UP, () => UIParticleController.PlaySetting(effect, SystemPrototype.GloryJinjieSuccess));
    }

    protected override void OnEnabled() => Show();

    void ShowCost()
    {
        if (_config is null) return;
        // Reaching the power exactly is enough, here and in Raise: 500/500 passes, 499/500
        // doesn't.
        power.Text = UIUtility.GetConditionStr($"{Power}/{_config.power}", Power >= _config.power);
        noCost.Active = _config.cost is null;
        cost.ShowCost(_config.cost);
    }

    void Raise()
    {
        // A free rank has a null cost, and null == false is not true, so it goes on to the test of
        // power.
        if (_config is null || _config.cost?.IsCostEnough(showTip: true) == false) return;
        if (Power >= _config.power) TitleModule.SendUpHonorTitle(_config.PrototypeId);
        else MessageTipsManager.ShowMessage(LangStringDefine.FightPowerNotEnough);
    }
}
