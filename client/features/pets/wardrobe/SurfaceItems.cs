using static EnumSystemOpen;

/// <summary>Items that grant a look: they are announced, ask before they are used again, and lead to the wardrobe.</summary>
public sealed class SurfaceItems : ItemHandler
{
    /// <summary>The look that an item grants this player. It names one row, or one for each sex.</summary>
    public static (AppearanceModule Module, AppearancePrototype Row)? LookOf(ItemPrototype? item)
    {
        if (item is not { type: (int)EnumItemType.Normal } || EntityManager.User is not { } user) return null;
        var module = AppearanceModule.Of((EnumItemSubType)item.typeDetail switch
        {
            EnumItemSubType.SurfaceExterior => Apperance_fashion,
            EnumItemSubType.SurfaceMount => Apperance_ride,
            EnumItemSubType.SurfaceWings => Apperance_wing,
            EnumItemSubType.SurfaceTransformers => Apperance_transformer,
            _ => None,
        });
        if (module is null) return null;
        string[] ids = item.stringParam.Split(XmlUtil.Commas, StringSplitOptions.RemoveEmptyEntries);
        int id = item.IntParam;
        if (ids.Length > 0 && !int.TryParse(ids[Math.Min(user.sex, ids.Length - 1)], out id))
            LogCtrl.Error("TryParse Param  Error " + item.stringParam);
        return module.Row(id) is { } row ? (module, row) : null;
    }

    public override bool AsksBeforeUse(ItemPrototype row, Action use)
    {
        if (LookOf(row) is not var (module, look) || look is MountPrototype) return false;
        if (module.GetUnLockMaxTimeData(look.modelGroupId, look.colourId) is not { } owned) return false;
        if (owned.TimeLimit < 0)
        {
            MessageTipsManager.ShowMessage(LangStringDefine.Transform_IsForever);
            return true;
        }
        int days = Math.Max(1, (TimeManager.Instance.UnixConvertToTime(owned.TimeLimit / 1000) - TimeManager.Instance.currenTime).Days);
        string question = LangStringDefine.GetString(LangStringDefine.Transform_IsActive, module.Row(owned.Id)!.Name, days);
        UIControlCenter.UIPanelManager.OpenDoubleMessageBox(question, Clicks.Handler(use));
        return true;
    }

    public override void OnGained(PackageItem item)
    {
        if (item.bid != (int)EnumBID.Item || item.GetItemPrototype() is not { isUse: true } row || LookOf(row) is not var (_, look)) return;
        Action use = () => item.UseItem();
        UIControlCenter.UIManager.OpenMutexUI(false, EnumUIType.Panel_NewSurfaceUI, false, look.Name, item.icon, look.Desc, use);
    }

    public override void OnBagChanged() => PendingManager.Instance.RefreshPackageBag();

    public override bool TryJump(SystemOpenLimitPrototype function, int itemId)
    {
        if ((EnumUIType)function.enumUIType != EnumUIType.Panel_SurfaceUI) return false;
        if (LookOf(PrototypeManager.Instance.GetPrototype<ItemPrototype>(itemId)) is var (module, row))
            SurfaceManager.OpenSurfaceUI((int)module.Kind, row.PrototypeId);
        else SurfaceManager.OpenSurfaceUI(function.uiId);
        return true;
    }
}
