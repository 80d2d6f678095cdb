using static NotificationNames;

/// <summary>What the server says about worn pieces.</summary>
public sealed partial class EquipModule
{
    const int Success = 1;

    /// <summary>What has changed since he was last shown it.</summary>
    readonly OrderedDictionary<int, AttributeDataChange> untold = [];

    enum Change { Wear = 1, TakeOff, Strengthen, Refine, Wash, Inherit, Advance, Rebuild }

    public void RegisterMessageHandler()
    {
        Net.Register<GCPushEquipInfo>(handleGCPushEquipInfo);
        Net.Register<GCPushInitEquipInfoList>(handleGCPushInitEquipInfoList);
        Net.Register<GCMakeEquipResult>(handleGCMakeEquipResult);
        Net.Register<GCItemAddEquipGodLevelResult>(handleGCItemAddEquipGodLevelResult);
        RegisterDecomposeHandlers();
    }

    /// <summary>All that he wears. What was taken off just as his line broke is not among it.</summary>
    void handleGCPushInitEquipInfoList(GCPushInitEquipInfoList message)
    {
        untold.Clear();
        foreach (var piece in OwnPieces.ToList()) UpdateEquip(piece.Row()!.Part, null);
        foreach (var info in message.equipInfoList) UpdateEquip(info);
        Post(EQUIP_REFRESH);
        CheckRedPoints();
    }

    void handleGCMakeEquipResult(GCMakeEquipResult message)
    {
        if (message.Result == Success) TellWith(EQUIP_FORGE_RESULT, message.Type);
    }

    static void handleGCItemAddEquipGodLevelResult(GCItemAddEquipGodLevelResult message)
    {
        if (message.Result != 0) Post(EQUIP_STRENGTHEN_UI);
    }

    void handleGCPushEquipInfo(GCPushEquipInfo message)
    {
        if (message.Result != Success) return;
        Apply((Change)message.Action, message.HasEquipInfo ? message.EquipInfo : null, message.Sresult);
        Post(REFRESH_PACKAGE_ALL_ITEM);
        Post(EQUIP_OPERATEUI_CLOSE);
        CheckRedPoints();
    }

    void Apply(Change change, EquipInfo? info, int luck)
    {
        if (!Enum.IsDefined(change)) return;
        var part = info.Row()?.Part;
        var old = change == Change.Wear ? GetPartEquip(part ?? 0) : GetEquipByPid(info?.Pid ?? 0);
        var (suitLevel, suit) = (GetEquipSmallestStrengthenLevel(), Suit);
        if (part is not null) UpdateEquip(part.Value, change == Change.TakeOff ? null : info);
        switch (change)
        {
            case Change.Wear or Change.TakeOff:
                if (change == Change.Wear) showEquipValueChange(info, old, suit);
                Screens.CloseUI(EnumUIType.EquipTipsUI);
                Post(EQUIP_HIDE_SELECT);
                if (part is null) break;
                TellWith(EQUIP_REFRESH, part);
                if (change == Change.Wear) checkIsCanInherit(old?.Pid ?? 0);
                else showEquipValueChange(null, info, suit);
                break;
            case Change.Strengthen:
                TellWith(EQUIP_STRENGTHEN_RESULT, luck);
                if (IsActiveSuitProp() && GetEquipSmallestStrengthenLevel() != suitLevel) ShowSuit(suitLevel);
                break;
            case Change.Refine: TellWith(EQUIP_REFINE_RESULT, info?.Pid ?? 0); break;
            case Change.Wash: TellWith(EQUIP_WASH_RESULT); break;
            case Change.Inherit:
                TellWith(EQUIP_INHERIT_RESULT);
                MessageTipsManager.ShowMessage(LangStringDefine.Equip_Extra_Success);
                break;
            case Change.Advance when info is not null:
                TellWith(EQUIP_ADVANCE_RESULT, old, info);
                showEquipValueChange(info, old, suit);
                break;
            case Change.Rebuild when info is not null: TellWith(EQUIP_REBUILD_RESULT, old); break;
        }
    }

    static void ShowSuit(int levelBefore)
    {
        MessageTipsManager.ShowMessage(LangStringDefine.EquipSuitChanged);
        Screens.CloseMutexUI(EnumUIType.EquipSuitActiveUI);
        Screens.OpenMutexUI(EnumUIType.EquipSuitActiveUI, [levelBefore]);
    }

    /// <summary>The player's attributes are still the old ones: the server tells the new ones afterwards.</summary>
    void showEquipValueChange(EquipInfo? cur, EquipInfo? last, EquipStrengthenPrototype? suitBefore)
    {
        Count(Contribution(cur), 1);
        Count(Contribution(last), -1);
        if (Suit != suitBefore)
        {
            Count(Suit?.SuitAttr ?? [], 1);
            Count(suitBefore?.SuitAttr ?? [], -1);
        }
        // In the middle of a fight pieces put themselves on, too: the first to be told tells of all.
        RightMoment.Await(static () => MessageTipsMiddleUI.IsWindowOpen || !PopUps.WouldCoverFight, () =>
        {
            CharacterHelp.ShowAttrubuteChangeUI([.. untold.Values]);
            untold.Clear();
        });

        void Count(IEnumerable<KeyValuePair<int, int>> gifts, int sign)
        {
            foreach (var (key, value) in gifts)
            {
                long before = EntityManager.User?.EntityAttribute?.GetSentValue(key) ?? 0;
                var change = untold.GetValueOrDefault(key) ?? new(key, before, before);
                untold[key] = change with { CurrentValue = change.CurrentValue + sign * value };
            }
        }
    }

    /// <summary>All that a piece gives its wearer. An attribute may come up more than once.</summary>
    static IEnumerable<KeyValuePair<int, int>> Contribution(EquipInfo? piece) =>
    [
        .. Upgraded(piece),
        .. piece.Row()?.SkillAttributes ?? [],
        .. piece?.saveWashInfoListList.Where(static line => line.AttrId != (int)EnumAttributeType.Fighting)
            .Select(static line => KeyValuePair.Create(line.AttrId, line.AttrVal)) ?? [],
    ];

    /// <summary>A piece's own values, with strengthening and refining.</summary>
    public static Dictionary<int, int> Upgraded(EquipInfo? piece) => EquipEx.GetEquipValue(piece).ToDictionary(
        value => value.Key,
        value => (int)CalculateRefine(
            value.Key, Strengthened(value.Value, piece!.Slevel), piece.Row()?.AwakeGroupId ?? 0, piece.Rlevel));

    /// <summary>Offers to carry the upgrades of the replaced piece over to a better one.</summary>
    void checkIsCanInherit(long replaced)
    {
        // Where he has changed in a window he is asked at once; else it would hold up the quest that leads him.
        if (HeirOf(replaced) is not null) PopUps.Ask(Screens.HasMutexUI ? Unasked.FromGame : Unasked.News, Ask);

        BaseUI? Ask()
        {
            if (HeirOf(replaced) is not { } heir) return null;      // he has changed again meanwhile
            var old = ModuleHelper.packageModule!.GetPackItemByPid(replaced)!.info!.EquipInfo;
            UIControlCenter.UIPanelManager.OpenMessageBoxCostMoney(
                Lang.EquipInheritOffer.With(old.Row().ColouredName(), heir.Row().ColouredName()),
                (int)EnumAttributeType.LockYuanBao, CalculateInheritCost(heir.Row()),
                Lang.EquipInheritYes, Lang.EquipInheritNo, () => Inherit(heir));
            return Screens.GetUI<BaseUI>(EnumUIType.Panel_MessageCostMoneyUI);
        }

        void Inherit(EquipInfo heir)
        {
            if (ModuleHelper.packageModule?.GetPackItemByPid(replaced) is { } item)
                InheritEquip((int)heir.Row()!.Part, heir.Pid, item.pos, replaced);
        }
    }

    /// <summary>What is worn in place of a piece in the bag, if it is better in itself and lacks that one's upgrades.</summary>
    EquipInfo? HeirOf(long replaced)
    {
        if (ModuleHelper.packageModule?.GetPackItemByPid(replaced)?.info is not { HasEquipInfo: true, EquipInfo: var old }) return null;
        if (old.Row() is not { } row || !row.IsCanCultivate(EnumEquipOperateUIType.Inherit)) return null;
        if (GetPartEquip(row.Part) is not { } worn || EquipEx.GetEquipBaseFight(worn) <= EquipEx.GetEquipBaseFight(old)) return null;
        return old.Slevel > worn.Slevel || old.Rlevel > worn.Rlevel || Washed(old) > Washed(worn) ? worn : null;

        static int Washed(EquipInfo piece) => EquipEx.GetWashedFight(piece.saveWashInfoListList) ?? 0;
    }

    void TellWith(string name, object? content = null, params object?[] parameters) =>
        MessageController.Instance.SendNotification(name, this, content, parameters);
}
