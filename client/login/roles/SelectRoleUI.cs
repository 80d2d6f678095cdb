using System.Collections;
using Engine.UI;

/// <summary>The player's characters on this server, the chosen one standing in the scene.</summary>
public sealed class SelectRoleUI : BaseUI
{
    const int leastSlots = 3;

    [Child("enter")] readonly Node btnEnter = null!;
    [Child("delete")] readonly Node btnDelete = null!;
    [Child("backBtn")] readonly Node backBtn = null!;
    [Child("sv")] readonly ScrollView svRoles = null!;
    [Child("sv/grid")] readonly Grid gdRoles = null!;
    [Child("title")] readonly Label title = null!;
    [Child("desc")] readonly Label desc = null!;
    [Child("professIcon")] readonly Picture professIcon = null!;

    readonly List<SelectRoleItem> itemList = [];
    readonly Dictionary<long, RoleFigure> figures = [];
    LoginModule loginModule = null!;
    LoginRole? selected;

    public override void OnAwake()
    {
        loginModule = ModuleHelper.loginModule!;
        UIControlCenter.UIManager.Set2Top(Node);
        Wire(backBtn, OnBackButtonClicked);
        Wire(btnEnter, btnEnter_Click);
        Wire(btnDelete, btnDelete_Click);
        MessageController.Instance.AddNotification(NotificationNames.REFRESH_SELECTROLE_UI, RefreshNotify);
        StartRoutine(loadRoles());
    }

    public override void OnDoDestroy()
    {
        MessageController.Instance.RemoveNotification(NotificationNames.REFRESH_SELECTROLE_UI, RefreshNotify);
        foreach (var figure in figures.Values) figure.Node.Destroy();
        figures.Clear();
    }

    static void Wire(Node button, Action clicked) => UIExtraManager.SetButtonEventHandler(button, EnumButtonEvent.OnClick, (_, _, _, _) => clicked());

    IEnumerator loadRoles()
    {
        itemList.Clear();
        Utilities.DestroyChildren(gdRoles.Node);
        for (int i = 0; i < Math.Max(leastSlots, loginModule.PlayerInfos.Count); i++)
        {
            if (UIUtility.LoadAndInstance<SelectRoleItem>(gdRoles.Node, nameof(SelectRoleItem)) is not { } item) yield break;
            item.Init(loginModule.PlayerInfos.ElementAtOrDefault(i));
            itemList.Add(item);
            long id = item.RoleId;
            UIExtraManager.SetButtonEventHandler(item, EnumButtonEvent.OnClick, (_, _, _, _) => roleItem_Click(id));
        }
        yield return Wait.FrameEnd;
        RefreshSelect();
        gdRoles.Reposition();
        svRoles.ResetPosition();
    }

    void roleItem_Click(long id)
    {
        if (id == loginModule.CurPlayerId) return;
        if (id < 1)
        {
            GameStateManager.Instance.SetActiveState(GameStateManager.CreatePlayerState);
            return;
        }
        loginModule.CurPlayerId = id;
        RefreshSelect();
    }

    void RefreshSelect()
    {
        foreach (var item in itemList) item.SetSelect(item.RoleId == loginModule.CurPlayerId);
        if (itemList.Find(item => item.RoleId == loginModule.CurPlayerId)?.Role is not { } role) return;
        selected = role;
        if (PrototypeManager.Instance.GetPrototype<ProfessionChoicePrototype>(role.Career) is { } row) Show(role, row);
    }

    void Show(LoginRole role, ProfessionChoicePrototype row)
    {
        title.Text = row.Name;
        desc.Text = row.Story;
        Utilities.SetItemIcon(professIcon, row.professionDescIcon, false);
        foreach (var (id, figure) in figures)
            if (id != role.RoleID) figure.Show(false);
        if (figures.TryGetValue(role.RoleID, out var known)) known.Show(true);
        else figures[role.RoleID] = RoleFigure.Make(row, new() { WeaponId = role.Weapon, Clothes = role.Clothes, WeaponSLv = role.WeaponLevel }, shows: false);
    }

    void btnEnter_Click()
    {
        if (selected is { } role && role.RoleID == loginModule.CurPlayerId) loginModule.CurCreateTime = role.CreateTime;
        loginModule.SendLoginGate(loginModule.CurPlayerId);
    }

    void btnDelete_Click()
    {
        if (selected is not null) UIControlCenter.UIManager.OpenMutexUI(EnumUIType.DeleteRoleUI, [selected]);
    }

    static void OnBackButtonClicked()
    {
        NetManager.Instance.DisConnect();
        GameStateManager.Instance.SetActiveState(GameStateManager.LoginState);
    }

    /// <summary>A character was deleted; the content is its id.</summary>
    void RefreshNotify(Notification notification)
    {
        if (notification.Content is long id && figures.Remove(id, out var figure)) figure.Node.Destroy();
        selected = null;
        if (loginModule.PlayerInfos.Count == 0) GameStateManager.Instance.SetActiveState(GameStateManager.CreatePlayerState);
        else StartRoutine(loadRoles());
    }
}
