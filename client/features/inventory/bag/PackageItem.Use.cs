/// <summary>Using and selling a stack without its tip.</summary>
public sealed partial class PackageItem
{
    /// <summary>From this quality on the player is asked before he sells.</summary>
    const int precious = 4;

    /// <summary>Whether it has run out. Its end is a time of the server's wall clock, as the tip shows it.</summary>
    public bool HasExpired => outTimeMs > 0 && TimeManager.Instance.CurrentTimeWithTimezone > TimeManager.Instance.ToDateTime(outTimeMs);

    public bool CanJumpToSystem() => GetItemPrototype() is { sysJump: > 0 };

    /// <summary>True when the request has left, or the bar runs that ends in it. What expires is used from its tip only.</summary>
    public bool UseItem()
    {
        if (GetItemPrototype() is not { } row || info is not { } record) return false;
        if (CanJumpToSystem())
        {
            ItemHelper.JumpToOrigin(row.sysJump, row.PrototypeId);
            return false;
        }
        if (outTimeMs > 0 || !row.CheckLevel()) return false;
        if (Array.Exists(ItemHandler.All, handler => handler.AsksBeforeUse(row, UseOne))) return false;
        if (useMax > 1)
        {
            Screens.OpenMutexUI(EnumUIType.BatchUseItemUI, [this]);
            return false;
        }
        if (row.useSchedule > 0) UseAfterBar(row, record);
        else UseOne();
        return true;
    }

    /// <summary>Sells so many of this very stack, after a question if they are precious.</summary>
    public void Sell(int count)
    {
        if (info is not { } record) return;
        if (quality < precious)
        {
            PackageModule.SendSellItem(record, count);
            return;
        }
        int question = bid == (int)EnumBID.Equip ? LangStringDefine.ITEM_SELL_QUALITY_CONFIRM : LangStringDefine.ITEM_SELL;
        Question.Ask(question, () => PackageModule.SendSellItem(record, count));
    }

    /// <summary>Whether the stall market takes it now.</summary>
    public bool CanOnSale()
    {
        if (!SystemOpenLimitManager.Instance.IsOpen(EnumSystemOpen.PitchButton)) return false;
        if (info is null)
        {
            LogCtrl.Error(" Package Item Info Is Null ");
            return false;
        }
        if (MarketStallManager.GetSalesPrototype(prototypeId) is null) return false;
        if (bind || TimeManager.Instance.GetUnix() * 1000 < upShelfLimitTime) return false;
        return GetPrototype() is EquipPrototype { IsAuction: 1 } or ItemPrototype { isAuction: 1 };
    }

    /// <summary>Opens the stall market with it, once the market takes it.</summary>
    public void PutOnSale()
    {
        if (TimeManager.Instance.GetCurrentTime() < upShelfLimitTime) LogCtrl.Debug($" upShelfLimitTime : {upShelfLimitTime}");
        else MarketStallManager.Instance.OnSalePackItem(this, openStallUI: true);
    }

    void UseOne()
    {
        if (info is not null) PackageModule.SendUseItem(info, 1);
    }

    static void UseAfterBar(ItemPrototype row, BackpackInfo record)
    {
        var (done, brokenOff) = (new ActionQueue(), new ActionQueue());
        done.QueueAction(() => PackageModule.SendUseItem(record, 1));
        bool digs = row.type == EnumItemType.TreasureMap;
        if (digs) brokenOff.QueueAction(static () => MessageTipsManager.ShowMessage(LangStringDefine.Treasure_BrokenOff));
        var (words, bar) = digs
            ? (Lang.Treasure_Ing, EnumUIType.ProgressCollectUI)
            : (row.Name, EnumUIType.Panel_SmallProgress);
        float seconds = row.useSchedule / 1000;
        SmallProgressManager.Instance.ShowSmallProgress(seconds, new(words, row.Icon), done, brokenOff, bar, hideAll: true, isReplace: true);
    }
}
