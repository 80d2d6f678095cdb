/// <summary>The use button: it leads on to the item's feature, asks what has to be asked, or uses the item.</summary>
public sealed partial class ItemTipsPanel
{
    // Kinds of items (typeDetail) that the tip knows itself; the others are their features' (ItemHandler).
    const int atonement = 210, strengthens = 512;

    const int inlayPage = 1;
    const long doubleClickMs = 100;

    long useBtnClickTime;

    /// <summary>
    /// The order of the cases decides. A cooling item stops at once, gems go to their screen, and
    /// then the features' handlers have their turn; so an item that a handler takes reaches neither
    /// the kill value check nor the question about expiry.
    /// </summary>
    void useBtnClick()
    {
        long now = TimeManager.Instance.GetCurrentTime();
        // After a click at 1000 ms one at 1100 is dropped and one at 1101 counts. A dropped click
        // doesn't restart the span.
        if (now - useBtnClickTime <= doubleClickMs) return;
        useBtnClickTime = now;
        if (Stack is not { } item || row is null) return;
        if (item.IsCD())
        {
            MessageTipsManager.ShowMessage(LangStringDefine.ITEM_USE_ISCD);
            Close();
        }
        else if (row.type == EnumItemType.Gem) GoTo(EnumUIType.GemOperateUI, inlayPage, null, row);
        else if (Array.Exists(ItemHandler.All, handler => handler.TryUse(item, row))) Close();
        else if (row.typeDetail == strengthens) GoTo(EnumUIType.EquipStrengthenPanelUI, row);
        else if (row.typeDetail == atonement && EntityManager.User?.GetIntAttribute((int)EnumAttributeType.KillValue) < 1)
            MessageTipsManager.ShowMessage(LangStringDefine.PKKillValueNone);
        else if (item.HasExpired) Question.Ask(LangStringDefine.DeleteTimeoutItem, () => ThrowAway(item));
        else UsePlainItem(item, row);
    }

    void UsePlainItem(PackageItem item, ItemPrototype config)
    {
        // An item that leads to a function does so before its level is checked.
        if (config.sysJump > 0)
        {
            ItemHelper.JumpToOrigin(config.sysJump, config.PrototypeId);
            Close();
            return;
        }
        if (!config.CheckLevel()) return;
        // Level 3 against a running 5 gives -2 and is refused; 5 against 3 gives 2 and asks first;
        // equal levels give 0 and the item is used without a question.
        int gain = LevelsAboveRunningBuff(config.BuffId);
        if (gain < 0) MessageTipsManager.ShowMessage(LangStringDefine.HasStrongerBuff);
        else if (gain > 0) Question.Ask(LangStringDefine.ReplaceBuffConfirm, () => SendUse(item));
        else SendUse(item);
    }

    /// <summary>0 also where the buff would replace none.</summary>
    static int LevelsAboveRunningBuff(int buffId)
    {
        // A buff that isn't replaced by origin counts as 0, so it raises no question.
        if (BuffPrototype.Of(buffId) is not { replaceByOrigin: true } buff) return 0;
        return EntityManager.User?.buffManager?.GetReplaceBuffByGroup(buff.Group)?.config is { } running ? buff.level - running.level : 0;
    }

    void SendUse(PackageItem item)
    {
        Close();
        // Where several can be used at once the batch window asks for the number. Without a record
        // nothing is sent.
        if (item.useMax > 1) Screens.OpenMutexUI(EnumUIType.BatchUseItemUI, [item]);
        else if (item.info is { } record) PackageModule.SendUseItem(record, 1);
    }

    void ThrowAway(PackageItem item)
    {
        Close();
        // Throwing away is a sale of the whole pile.
        if (item.info is { } record) PackageModule.SendSellItem(record, record.Num);
    }

    void GoTo(EnumUIType screen, params object?[] parameters)
    {
        Close();
        Screens.OpenMutexUI(screen, parameters);
    }
}
