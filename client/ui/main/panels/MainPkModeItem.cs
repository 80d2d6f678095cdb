using Engine.UI;
using static NotificationNames;

/// <summary>Shows whom the player may attack, and a list to change that.</summary>
public sealed class MainPkModeItem : Component
{
    const int identity = 4, noMenu = 1;

    static readonly string[] changes =
        [USER_BUILD_END, CHANGE_SCENE, SYSTEM_OPEN_FUNCTION, PLAYER_ATTRIBUTE_PK_MODE_CHANGE, IDENTITY_CHANGE_IDENTITY];

    [Child("name")] readonly Label _pkModeName = null!;
    [Child("Container")] readonly Widget _pkModeWidget = null!;
    [Child("pkModeGrid")] readonly Grid _pkModeGrid = null!;

    /// <summary>One mode of each group, in the table's order. The modes of identities belong to those who have one.</summary>
    public static List<PkModePrototype> GetListPKMode() =>
        [.. PkModePrototype.All
            .Where(static row => row.group != identity || row.PrototypeId == (int)IdentityManager.Instance.identityCamp)
            .DistinctBy(static row => row.group)];

    protected override void OnWake()
    {
        this.Listen(Refresh, changes);
        Node.OnSingleClick(() => ShowList(!_pkModeWidget.Node.Active));
    }

    protected override void OnStart() => Refresh();

    protected override void OnDisabled() => ShowList(false);

    void Refresh()
    {
        Node.Active = ModuleHelper.sceneModule?.sceneMapPrototype is not { pkMenu: noMenu }
            && SystemOpenLimitManager.Instance.IsOpen(EnumSystemOpen.PKMode);
        RefreshPkModel();
    }

    void RefreshPkModel()
    {
        int mode = EntityManager.User?.GetIntAttribute((int)EnumAttributeType.PKMode) ?? 0;
        if (PkModePrototype.Of(mode) is { } current) _pkModeName.Text = current.color + current.Name;
    }

    void ShowList(bool shown)
    {
        _pkModeWidget.Node.Active = shown;
        OpenLists.Remove(Node);
        if (!shown) return;
        OpenLists.Add(Node, () => ShowList(false));
        var modes = GetListPKMode();
        _pkModeGrid.Show(modes, SelectPkMode);
        _pkModeWidget.Height = modes.Count * _pkModeGrid.CellHeight + 16;
    }

    void SelectPkMode(PkModePrototype mode)
    {
        ShowList(false);
        if (ModuleHelper.sceneModule?.sceneMapPrototype?.SceneType == EnumSceneType.Shrine)
        {
            MessageTipsManager.ShowMessage(LangStringDefine.Shrine_CanNot_Change_PkModel);
            return;
        }
        PlayerModule.SendChangeAttackState(mode.PrototypeId);
    }
}
