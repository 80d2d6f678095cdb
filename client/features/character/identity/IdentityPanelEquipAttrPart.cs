/*
 * Lists the attributes of the outfit's stage with their caps, and lets the player train one or
 * advance the whole. Refresh rebuilds stage name, totals and list and ends in ShowCost, which
 * picks the button and the price. ShowCost also listens by itself to changes of the package and of
 * experience, which don't need the list rebuilt. Train and Advance check the local data, then send
 * through IdentityModule; the successful answer posts the notification that runs Refresh.
 */
using Engine.UI;
using static LangStringDefine;

/// <summary>Trains the outfit's attributes and advances it.</summary>
public sealed class IdentityPanelEquipAttrPart : Component
{
    [Child("jie")] readonly Label stageName = null!;
    [Child("trainPanel/costItem")] readonly UIItemNormalScr cost = null!;
    [Child("trainPanel/scrollView")] readonly CellList attributes = null!;
    [Child("trainPanel/upgradeBtn")] readonly Node train = null!;
    [Child("trainPanel/advanceBtn")] readonly Node advance = null!;
    [Child("trainPanel/upgradeCondition")] readonly Label condition = null!;
    [Child("allAttrPanel/Grid")] readonly Grid totals = null!;
    [Child("maxlevel")] readonly Node complete = null!;

    /// <summary>The line that the player picked last; until he does, the first that isn't full is chosen for him.</summary>
    int _moveToIndex = -1;

    static IdentityManager Identity => IdentityManager.Instance;

    protected override void OnWake()
    {
        train.OnClick(Train);
        advance.OnClick(Advance);
        this.Listen(ShowCost, NotificationNames.REFRESH_PACKAGE_ALL_ITEM, NotificationNames.IDENTITY_RERFESH_EXP_LEVEL);
        this.Follow(Refresh, NotificationNames.IDENTITY_RERFESH_TRAIN_ATTR, NotificationNames.IDENTITY_CHANGE_IDENTITY);
    }

    void Refresh()
    {
        stageName.Text = Lang.IdentityJie.With(Identity.equipJie);
        totals.Show(Identity.GetEquipTotalAddtionList().Index(), (CharacterAttributeItem line, (int Index, CharacterAttr Total) entry) =>
            line.SetItemData(CharacterHelp.GetAttributeName(entry.Total.Key), $"{entry.Total.Value}", entry.Index % 2 == 0));
        var caps = Identity.Stage?.equipAttrList ?? [];
        attributes.Show(caps, _ => _moveToIndex = attributes.SelectedIndex);
        // With caps of 50 and 50 and values of 50 and 30, index 1 is chosen. An attribute without
        // a value counts as 0, and FindIndex gives -1 when all are full.
        attributes.Select(_moveToIndex >= 0 ? _moveToIndex : caps.FindIndex(cap => (Identity.GetEqiupAttr(cap.attrId) ?? 0) < cap.maxNum));
        ShowCost();
    }

    void ShowCost()
    {
        // Just one of the three nodes is active: train until all is full, then advance, or
        // complete if no stage follows. A missing stage counts as the last.
        bool full = Identity.IsEquipCanAdvance(), last = Identity.Stage is not { nextLevel: > 0 };
        int levelNeeded = Identity.Stage?.identityLevelLimit ?? 0;
        (train.Active, advance.Active, complete.Active) = (!full, full && !last, full && last);
        // The level condition appears only when training is done and the level alone can be named
        // as too low, so it doesn't distract during training.
        condition.Node.Active = advance.Active && Identity.identityLevel < levelNeeded;
        condition.Text = Lang.IdentityAdvanceLevel.With(levelNeeded);
        cost.ShowCost(complete.Active ? null : Identity.NextCost?.GetCostItemBindId(0));
    }

    void Train()
    {
        // The price is checked before the cap, so a player who lacks the items gets that tip even
        // on a full line.
        if (Identity.Stage is not { } stage || !stage.trainCostItemHelper.IsCostEnough(showTip: true)) return;
        // An index outside the list, such as -1 with nothing selected, yields null and ends the
        // click without a request.
        if (stage.equipAttrList.ElementAtOrDefault(attributes.SelectedIndex) is not { } cap) return;
        if (Identity.GetEqiupAttr(cap.attrId) is not { } value) return;
        if (value < cap.maxNum) IdentityModule.SendIdentityEquipTrain(cap.attrId);
        else MessageTipsManager.ShowMessage(IdentitySingleTrainMax);
    }

    static void Advance()
    {
        // ShowCost activates the button only under this same condition, so getting here means that
        // the display and the data disagree; it is logged and nothing is sent.
        if (!Identity.IsEquipCanAdvance())
        {
            LogCtrl.Error("属性没满怎么就显示了进阶按钮");
            return;
        }
        // The price comes before the level: whoever lacks both is told of the items first.
        if (Identity.Stage is not { } stage || !stage.advanceCostItemHelper.IsCostEnough(showTip: true)) return;
        if (Identity.identityLevel >= stage.identityLevelLimit) IdentityModule.SendEquipAdvance();
        else MessageTipsManager.ShowMessage(IdentityAdvanceLevelNotEnough);
    }
}
