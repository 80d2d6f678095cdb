/*
 * Shows one row of the world map as an icon with its name and, where the row has a fort, that
 * fort's state. SetItemContent stores the row and the view first, since the fort's refresh and the
 * click both read them. The refresh runs again on each MAP_REFRESH_FORT, so holder and status
 * follow what FortressModule knows.
 */
using Engine.UI;

/// <summary>One place on the map of the world. A click flies there, or in the fortress view tells of its fort.</summary>
public sealed class MapWorldItem : Component
{
    [Child("textureIcon")] readonly Picture icon = null!;
    [Child("Container/labName")] readonly Label title = null!;
    [Child("here")] readonly Node here = null!;
    [Child("Fortress")] readonly Node fortress = null!;
    [Child("Fortress/LblName")] readonly Label holder = null!;
    [Child("Fortress/SpriteHigh")] readonly Node highFortress = null!;
    [Child("Fortress/spriteNor")] readonly Node plainFortress = null!;
    [Child("Fortress/status")] readonly Picture status = null!;

    WorldMapPrototype? _worldMapData;
    EnumMapViewType _viewType;

    /// <summary>
    /// Stays 0 until a row is stored, so a refresh that comes earlier just hides the fortress part.
    /// </summary>
    int fortId => _worldMapData?.fortId ?? 0;

    public void SetItemContent(WorldMapPrototype row, EnumMapViewType viewType)
    {
        (_worldMapData, _viewType) = (row, viewType);
        Node.Name = $"{row.PrototypeId}";
        icon.OnClick(EventClickTexture);
        // Takes the name set above as its sign, so the node must be named first.
        UIExtraManager.SetButtonEventHandlerSign(Node.Name, icon.Node);
        Utilities.SetItemIcon(icon, row, makePix: true);
        title.Text = row.Name;
        // If the player or the scene's row is missing, the comparison with null is false and the
        // icon stays plain.
        icon.Look = EntityManager.User?.level < SceneMapPrototype.Of(row.sceneID)?.openLv ? CanvasLook.Grey : CanvasLook.Plain;
        here.Active = row.sceneID == SceneParamManager.Instance.SceneId;
        status.Node.Active = viewType == EnumMapViewType.Fortress;
        handleRefreshFortInfo();
        // Needs at least two numbers: "120,-45" puts the item at x 120 and y -45. Otherwise the
        // error is logged and the item stays where it was.
        if (XmlUtil.ParseString<float>(row.position, XmlUtil.Commas) is [var x, var y, ..]) Node.LocalPosition = new(x, y, 0);
        else LogCtrl.Error(row.Name + "  Position Error " + row.position);
    }

    protected override void OnWake() => this.Listen(NotificationNames.MAP_REFRESH_FORT, handleRefreshFortInfo);

    void handleRefreshFortInfo()
    {
        fortress.Active = fortId > 0;
        if (!fortress.Active) return;
        var held = FortressModule.Instance.GetCityWarGroupInfo(fortId);
        // The first match wins: the fort signed up for shows that state even if the player's own
        // group holds it.
        string state = FortressModule.Instance.SignId == fortId ? "yaosaizhan_yixuanzhan"
            : FortressModule.IsOwnGroup(held?.WarGroupId ?? 0) ? "yaosaizhan_yizhanling"
            : "yaosaizhan_kexuanzhan";
        Utilities.SetItemIcon(status, state, makePix: false);
        holder.Text = held?.WarGroupName ?? Lang.HeldByNobody;
        highFortress.Active = FortressPrototype.Of(fortId) is { Quality: > 0 };
        plainFortress.Active = !highFortress.Active;
    }

    void EventClickTexture()
    {
        if (_viewType == EnumMapViewType.None) CheckCanTransferScene(_worldMapData!.sceneID);
        else FortressModule.SendGetFortInfo(fortId);
    }

    /// <summary>
    /// The window closes only when the callback gets true; on false it stays open and a message is
    /// shown.
    /// </summary>
    static void CheckCanTransferScene(int sceneId) => MapTransferManager.Instance.ChangeScene(sceneId, arrived =>
    {
        if (arrived) Screens.CloseMutexUI(EnumUIType.Panel_MapUI);
        else MessageTipsManager.ShowMessage(LangStringDefine.AlreadyThere);
    }, isOwnWish: true);
}
