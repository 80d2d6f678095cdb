using Engine.UI;

/// <summary>Somebody who asks to join, with the button that takes him in.</summary>
public sealed class WarGroupApplyPlayerItem : WarGroupPlayerRow, ICell<ApplyMemberData>
{
    [Child("message")] readonly Label message = null!;
    [Child("agreeBtn")] readonly Button agree = null!;

    public void Show(ApplyMemberData applicant)
    {
        ShowPlayer(applicant.Career, applicant.Name, applicant.Level, applicant.FightScore);
        message.Text = applicant.ApplyMessage;
        agree.OnClick(() => WarGroupModule.SendWarGroupDealApplyRequest([applicant.PlayerGuid], agree: true));
    }
}
