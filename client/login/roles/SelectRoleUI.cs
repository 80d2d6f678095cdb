/*
 * Lists the characters of the login module and leads on to entering, deleting or creating one.
 * CurPlayerId in that module is the only record of the choice: a click changes it and calls
 * Refresh, which redraws the cells and shows the texts and figure of the chosen one. Figures are
 * built at the first look and then only hidden, until their character is deleted or the window is
 * destroyed.
 */
using Engine.UI;

/// <summary>The player's characters on this server, the chosen one standing in the scene.</summary>
public sealed class SelectRoleUI : WindowUI
{
    const int leastSlots = 3;

    [Child("enter")] readonly Node btnEnter = null!;
    [Child("delete")] readonly Node btnDelete = null!;
    [Child("backBtn")] readonly Node backBtn = null!;
    [Child("roles")] readonly CellList roles = null!;
    [Child("title")] readonly Label title = null!;
    [Child("desc")] readonly Label desc = null!;
    [Child("professIcon")] readonly Picture professIcon = null!;

    /// <summary>
    /// By character id. Whatever is in here is still in the scene, so an entry and its figure must
    /// be removed together.
    /// </summary>
    readonly Dictionary<long, RolePreview> figures = [];

    static LoginModule loginModule => ModuleHelper.loginModule!;

    /// <summary>
    /// Looked up anew at each use; null when CurPlayerId names no character in the list.
    /// </summary>
    static LoginRole? Selected => loginModule.PlayerInfos.FirstOrDefault(role => role.RoleID == loginModule.CurPlayerId);

    protected override Backdrop Backdrop => Backdrop.None;

    public override void OnLoad()
    {
        backBtn.OnClick(OnBackButtonClicked);
        btnEnter.OnClick(btnEnter_Click);
        btnDelete.OnClick(btnDelete_Click);
        this.Listen(NotificationNames.REFRESH_SELECTROLE_UI, RefreshNotify);
        Refresh();
    }

    /// <summary>
    /// The figures are entities of their own and not part of the window, so they have to be removed
    /// one by one.
    /// </summary>
    public override void OnDoDestroy()
    {
        foreach (var figure in figures.Values) figure.Remove();
    }

    void Refresh()
    {
        var all = loginModule.PlayerInfos;
        // Slots beyond the list yield null and become room for a new character: 2 characters give
        // 3 cells with the last one empty, 4 give 4 cells and no empty one.
        roles.Show(Enumerable.Range(0, Math.Max(leastSlots, all.Count)).Select(slot => all.ElementAtOrDefault(slot)), roleItem_Click);
        if (Selected is { } role && ProfessionChoicePrototype.Of(role.Career) is { } row)
            Show(role, row);
    }

    void roleItem_Click(LoginRole? role)
    {
        // An empty slot leads to creation. A click on the character already chosen does nothing.
        if (role is null) GameStateManager.Instance.SetActiveState(GameStateManager.CreatePlayerState);
        else if (role.RoleID != loginModule.CurPlayerId)
        {
            loginModule.CurPlayerId = role.RoleID;
            Refresh();
        }
    }

    void Show(LoginRole role, ProfessionChoicePrototype row)
    {
        title.Text = row.Name;
        desc.Text = row.Story;
        Utilities.SetItemIcon(professIcon, row.professionDescIcon, false);
        // The figures share one place in the scene, so the others are hidden before this one
        // appears.
        foreach (var (id, figure) in figures)
            if (id != role.RoleID) figure.Show(false);
        // A new figure needs no Show call, since it starts out shown and appears once its parts
        // are loaded. It wears what the character wears and, unlike in the creation window, shows
        // no skill.
        if (figures.TryGetValue(role.RoleID, out var known)) known.Show(true);
        else figures[role.RoleID] = new RolePreview(row,
            new() { WeaponId = role.Weapon, Clothes = role.Clothes, WeaponSLv = role.WeaponLevel }, showsSkill: false);
    }

    static void btnEnter_Click()
    {
        // Kept in the login module because the platform's reports read the creation time from
        // there once the character is in the world.
        if (Selected is { } role) loginModule.CurCreateTime = role.CreateTime;
        loginModule.SendLoginGate(loginModule.CurPlayerId);
    }

    static void btnDelete_Click()
    {
        if (Selected is { } role) Screens.OpenMutexUI(EnumUIType.DeleteRoleUI, [role]);
    }

    /// <summary>
    /// Always leads to the login, with the connection closed first, since this list belongs to the
    /// server being left.
    /// </summary>
    static void OnBackButtonClicked()
    {
        NetManager.Instance.DisConnect();
        GameStateManager.Instance.SetActiveState(GameStateManager.LoginState);
    }

    /// <summary>A character was deleted; the content is its id.</summary>
    void RefreshNotify(Notification notification)
    {
        // Taken out of the dictionary as well, so that neither Show nor OnDoDestroy touches a
        // removed figure. A character never looked at has no figure, and nothing is removed.
        if (notification.Content is long id && figures.Remove(id, out var figure)) figure.Remove();
        // With the last character gone there is nothing left to choose, so the player goes
        // straight on to making one.
        if (loginModule.PlayerInfos.Count == 0) GameStateManager.Instance.SetActiveState(GameStateManager.CreatePlayerState);
        else Refresh();
    }
}
