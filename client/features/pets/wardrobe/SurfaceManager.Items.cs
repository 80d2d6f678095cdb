using static EnumSystemOpen;

/// <summary>The items that grant a look.</summary>
public sealed partial class SurfaceManager
{
    /// <summary>The look that an item grants this player. It names one row, or one for each sex.</summary>
    public static bool TryGetSurfaceId(ItemPrototype? item, out int id, out EnumSystemOpen type)
    {
        id = -1;
        type = item is not { type: (int)EnumItemType.Normal } ? None : (EnumItemSubType)item.typeDetail switch
        {
            EnumItemSubType.SurfaceExterior => Apperance_fashion,
            EnumItemSubType.SurfaceMount => Apperance_ride,
            EnumItemSubType.SurfaceWings => Apperance_wing,
            EnumItemSubType.SurfaceTransformers => Apperance_transformer,
            _ => None,
        };
        if (type == None || user is null) return false;
        string[] ids = item!.stringParam.Split(XmlUtil.Commas, StringSplitOptions.RemoveEmptyEntries);
        id = item.IntParam;
        if (ids is [] || int.TryParse(ids[Math.Min(user.sex, ids.Length - 1)], out id)) return true;
        LogCtrl.Error("TryParse Param  Error " + item.stringParam);
        (id, type) = (-1, None);
        return false;
    }

    /// <summary>Whether the item's use is held back, for he has its look already. A yes to the question goes on with the action.</summary>
    public static bool UseItemHasSurface(ItemPrototype data, Action action)
    {
        if (LookOf(data) is not var (module, look) || look is MountPrototype) return false;
        if (module.GetUnLockMaxTimeData(look.modelGroupId, look.colourId) is not { } owned) return false;
        if (owned.TimeLimit < 0)
        {
            MessageTipsManager.ShowMessage(LangStringDefine.Transform_IsForever);
            return true;
        }
        int days = Math.Max(1, (TimeManager.Instance.UnixConvertToTime(owned.TimeLimit / 1000) - TimeManager.Instance.currenTime).Days);
        string question = Lang.Transform_IsActive.With(module.Row(owned.Id)!.Name, days);
        Question.Ask(question, action);
        return true;
    }

    /// <summary>Announces a new item, if it grants a look.</summary>
    public static void CheckItemIsSurface(PackageItem item)
    {
        if (item.bid != (int)EnumBID.Item || item.GetItemPrototype() is not { isUse: true } row || LookOf(row) is not var (_, look)) return;
        PopUps.Announce(EnumUIType.Panel_NewSurfaceUI, () => ModuleHelper.packageModule?.GetPackItemByPid(item.pid) is not null,
            look.Name, item.icon, look.Desc, (Action)(() => item.UseItem()));
    }

    static (AppearanceModule Module, AppearancePrototype Row)? LookOf(ItemPrototype item) =>
        TryGetSurfaceId(item, out int id, out var type) && AppearanceModule.Of(type) is { } module && module.Row(id) is { } row
            ? (module, row)
            : null;
}
