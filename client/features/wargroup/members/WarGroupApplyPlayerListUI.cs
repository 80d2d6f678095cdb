using Engine.UI;

/// <summary>Those who ask to join; it takes the place of the member list.</summary>
public sealed class WarGroupApplyPlayerListUI : Component
{
    [Child("backBtn")] readonly Button _backBtn = null!;
    [Child("clearBtn")] readonly Button _clearBtn = null!;
    [Child("refreshBtn")] readonly Button _refreshBtn = null!;
    [Child("agreeAllBtn")] readonly Button _agreeBtn = null!;
    [Child("applyListView")] readonly CellList _applyListView = null!;

    static List<ApplyMemberData> Applicants => WarGroupManager.Instance.applyPlayerList;

    public static void BatchAllPlayer(bool agree) =>
        WarGroupModule.SendWarGroupDealApplyRequest(Applicants.Select(applicant => applicant.PlayerGuid), agree);

    public static void Request()
    {
        if (!WarGroupManager.Instance.UserMay(EWarGroupMemberPrivilege.Privilege_AgreeApply)) return;
        WarGroupManager.Instance.MarkApplicants(unseen: false);
        WarGroupModule.OnGetApplyMemberRequest();
    }

    public void Show()
    {
        _applyListView.ShowStriped<WarGroupApplyPlayerItem, ApplyMemberData>(Applicants);
        _applyListView.Select(-1);
    }

    public void ShowMemberPanel() => Node.GetAbove<WarGroupMemberUI>()?.Show();

    protected override void OnWake()
    {
        _backBtn.OnClick(ShowMemberPanel);
        _clearBtn.OnClick(() => BatchAllPlayer(agree: false));
        _agreeBtn.OnClick(() => BatchAllPlayer(agree: true));
        _refreshBtn.OnClick(Request);
    }
}
