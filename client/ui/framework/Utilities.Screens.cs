using Engine.UI;

/// <summary>What nearly every screen does: show and hide, and fill items with data.</summary>
public static partial class Utilities
{
    public static void SetActive(Node? obj, bool active)
    {
        if (obj != null) obj.Active = active;
    }

    public static void SetActive(Component? obj, bool active)
    {
        if (obj != null) obj.Node.Active = active;
    }

    public static void SetObjIsActive(Node? obj, bool active) => SetActive(obj, active);

    /// <summary>Shows an icon by its name, in its own size if wanted; without a name the widget stays as it is.</summary>
    public static void SetItemIcon(Picture? texture, string? path, bool makePix)
    {
        if (texture == null || string.IsNullOrEmpty(path)) return;
        texture.Texture = AssetBundleManager.Instance.LoadUITexture(path);
        if (makePix) texture.FitToPicture();
    }

    public static void SetItemIcon(Picture? texture, BasePrototype? info, bool makePix) => SetItemIcon(texture, info?.Icon, makePix);

    /// <summary>
    /// Shows one item for each element of the data, in order. Missing items are made and kept in the list; surplus ones are
    /// hidden, for later.
    /// </summary>
    public static void SetListData<TItem, TData>(List<TItem>? listItem, IReadOnlyList<TData>? datas,
        Func<TItem?> getItem, Action<TItem, TData>? setItemData)
        where TItem : Component
    {
        if (listItem is null || datas is null)
        {
            Log.Error($" List Item {listItem}   ListData {datas}");
            return;
        }
        while (listItem.Count < datas.Count)
        {
            if (getItem() is not { } item)
            {
                Log.Error("SetListData Get Item Is Null");
                return;
            }
            listItem.Add(item);
        }
        for (int i = datas.Count; i < listItem.Count; i++) SetActive(listItem[i], false);
        for (int i = 0; i < datas.Count; i++)
        {
            SetActive(listItem[i], true);
            setItemData?.Invoke(listItem[i], datas[i]);
        }
    }

    /// <summary>
    /// Shows one item for each pair of the data, under its key. Items that are left over are hidden and kept under keys that
    /// getTempKey makes up.
    /// </summary>
    public static void SetDictionaryData<TK, TItem, TData>(Dictionary<TK, TItem>? listItem, Dictionary<TK, TData>? datas,
        Func<TItem?> getItem, Action<TItem, TData> setItemData, Func<TK>? getTempKey) where TK : notnull where TItem : Component
    {
        if (listItem is null || datas is null)
        {
            Log.Error($" List Item {listItem}   ListData {datas}");
            return;
        }
        var spares = new Queue<TItem>(listItem.Values);
        listItem.Clear();
        foreach (var (key, data) in datas)
        {
            if ((spares.TryDequeue(out var spare) ? spare : getItem()) is not { } item) continue;
            SetActive(item, true);
            setItemData(item, data);
            listItem.Add(key, item);
        }
        if (getTempKey is null)
        {
            Log.Error("getTempKey Is Null  ");
            return;
        }
        foreach (var spare in spares)
        {
            var key = getTempKey();
            if (!listItem.TryAdd(key, spare)) LogCtrl.Error($" Key Error  {key}");
            SetActive(spare, false);
        }
    }

    /// <summary>They are hidden at once, for others often take their place in the same frame.</summary>
    public static void DestroyChildren(Node tran)
    {
        foreach (var child in tran.Children)
        {
            child.Active = false;
            child.Destroy();
        }
    }

    /// <summary>Lights one star for each level; ten levels light them all, and the eleventh begins again.</summary>
    public static void SetEquipStarLevel(Sprite[] sprite_Star, int level, string starIcon)
    {
        int lit = level % 10 == 0 && level != 0 ? sprite_Star.Length : level % 10;
        for (int i = 0; i < sprite_Star.Length; i++) sprite_Star[i].SpriteName = i < lit ? starIcon : "";
    }

    /// <summary>Opens a screen from a link: its number, and up to four parameters behind it.</summary>
    public static void OpenMutexUI(int[]? uiParam, bool isCloseOther)
    {
        if (uiParam is { Length: >= 1 and <= 5 })
            Screens.OpenMutexUI(isCloseOther, (EnumUIType)uiParam[0], [.. uiParam[1..]]);
    }

    /// <summary>Counts so many seconds down in the middle of the window.</summary>
    public static void ShowCountDownUI(int time, EnumCountDownType countType) =>
        Screens.OpenUI(EnumUIType.GreatWallCountDownUI, [time, countType]);

    public static bool CloseUIByKeyDownBack() => true;
}
