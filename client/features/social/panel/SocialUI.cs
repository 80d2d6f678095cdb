using Engine.UI;

/// <summary>Friends with the private chat, mail, and the apprenticeship. Parameter: the function whose tab is shown first.</summary>
public sealed class SocialUI : WindowUI
{
    [Child("Friend_Toggle")] readonly Toggle _togFriend = null!;
    [Child("Email_Toggle")] readonly Toggle _togEmail = null!;
    [Child("toggleNovitiate")] readonly Toggle _toggleNovitiate = null!;
    [Child("moneyGrid")] readonly Grid _moneyGrid = null!;
    [Child("Pages")] readonly TabPages pages = null!;

    /// <summary>Opens the window on a tab, or turns the open one to it.</summary>
    public static void Open(EnumSystemOpen tab = EnumSystemOpen.Social_Friend)
    {
        if (Screens.GetUI<SocialUI>(EnumUIType.Panel_SocialUI) is not { } open)
        {
            Screens.OpenMutexUI(EnumUIType.Panel_SocialUI, [(int)tab]);
            return;
        }
        // Showing the current page anew would end the talk that it is opened for.
        if (open.pages.Current != (int)tab) open.pages.Show((int)tab);
    }

    public override void OnLoad()
    {
        CharacterHelp.Instance.SetMoneyItems(_moneyGrid, UIType);
        Add<SocialFriendUI>(_togFriend, EnumSystemOpen.Social_Friend);
        Add<SocialEmailUI>(_togEmail, EnumSystemOpen.Social_Mail);
        Add<SocialNovitiateUI>(_toggleNovitiate, EnumSystemOpen.Social_Novitiate);
        pages.Show(Param(0, otherwise: (int)EnumSystemOpen.Social_Friend));
        FriendModule.Instance.ResetSendFriendListTime();
    }

    protected override void OnCloseClicked()
    {
        TipsManager.Instance.HideTips();
        Close();
    }

    protected override void OnClickedBeside() => TipsManager.Instance.HideTips();

    void Add<T>(Toggle tab, EnumSystemOpen function) where T : Component, new() =>
        pages.Add<T>(tab, function, (int)function);
}
