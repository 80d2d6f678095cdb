using Engine.UI;

/// <summary>The box for a gift code. It stays open until one is accepted.</summary>
public sealed class GiftChangeUI : WindowUI
{
    /// <summary>For filming: hides the interface until the game is started again.</summary>
    const string movieModeCode = "FilmView:Yes";

    const int longestCode = 20;

    [Child("button")] readonly Button ok_Btn = null!;
    [Child("input")] readonly TextInput inputinfo = null!;

    protected override bool ClosesOnClickBeside => true;

    public override void OnLoad()
    {
        ok_Btn.OnSingleClick(OnOKButtonClicked);
        ok_Btn.Awaits(inputinfo, static text => text.Trim() != "");
        inputinfo.Submitted += _ => OnOKButtonClicked();
    }

    void OnOKButtonClicked()
    {
        string code = inputinfo.Value.Trim();
        if (inputinfo.Value == movieModeCode) CinemaManager.SetMovieMode(true);
        else if (code.Length > longestCode) MessageTipsManager.ShowMessage(LangStringDefine.GiftCode_TooLong);
        else if (code != "") GiftChangeModule.SendGiftChangeInfo(code);
    }
}
