/*
 * Puts a long text on the screen and turns the player's click on a button into an answer. The base
 * class wires the buttons in OnLoad and then starts ShowText, which fills the label from the row
 * given to the constructor. Subclasses supply that row and what Accept does. In UserProtocolUI and
 * UserSecretProtocolUI it sends Login_User_Accept_Protocol, which LoginUI hears and handles in its
 * AcceptProtocol.
 */
using System.Collections;
using Engine.UI;

/// <summary>A long text to read, and what the player can say to it.</summary>
public abstract class AgreementUI(int row) : BaseUI
{
    const int depth = 2008;

    [Child("sv")] readonly ScrollView sv = null!;
    [Child("sv/content")] readonly Label lblContent = null!;
    [Child("ok")] readonly Node btnOk = null!;
    [Child("no", Optional = true)] readonly Node? btnNO = null;
    [Child("cancel")] readonly Node btnCacel = null!;

    public override void OnLoad()
    {
        UIControlCenter.UIPanelManager.SetChildPanelToTop(Node, depth);
        UIExtraManager.SetUIToMessageBlock(Node);
        Answer(btnOk, Accept);
        Answer(btnCacel, static () => { });
        if (btnNO is not null) Answer(btnNO, Game.Instance.Exit);
        StartRoutine(ShowText());
    }

    protected abstract void Accept();

    /// <summary>Every answer closes the screen.</summary>
    void Answer(Node button, Action answer) => button.OnClick(() =>
    {
        // Close is called before the answer, so Accept or Exit runs after the screen was told to
        // go.
        Close();
        answer();
    });

    IEnumerator ShowText()
    {
        lblContent.Text = UserProtocolPrototype.Of(row)?.Desc ?? "";
        // ResetPosition waits for the end of the frame so that it works with the size of the new
        // text.
        yield return Wait.FrameEnd;
        sv.ResetPosition();
    }
}

/// <summary>The terms of use.</summary>
public sealed class UserProtocolUI() : AgreementUI(row: 1)
{
    protected override void Accept()
    {
        MessageController.Instance.SendNotification(NotificationNames.Login_User_Accept_Protocol);
        if (Game.Instance.serverType is EnumServerType.Test_Shenhe or EnumServerType.Test_Drovik)
            Store.SetInt(StartGameState.FirstLoginKey, 1);
    }
}

/// <summary>What happens with the player's data.</summary>
public sealed class UserSecretProtocolUI() : AgreementUI(row: 4)
{
    protected override void Accept() => MessageController.Instance.SendNotification(NotificationNames.Login_User_Accept_Protocol);
}

/// <summary>Which rules hold for players of which age.</summary>
public sealed class HierarchicalProtocolUI() : AgreementUI(row: 2)
{
    protected override void Accept() { }
}
