using Engine.UI;

/// <summary>A line of a list of rewards: what it takes, what it gives, and its button. It grows with its rewards.</summary>
public sealed class ClaimRow : Component, ICell<Claim>
{
    [Child("sprBg")] readonly Sprite _sprBg = null!;
    [Child("sprFinish")] readonly Node _sprFinish = null!;
    [Child("sprFinish/Label")] readonly Label claimedCaption = null!;
    [Child("labName")] readonly Label _labName = null!;
    [Child("labNote")] readonly Label note = null!;
    [Child("progress")] readonly ProgressBar bar = null!;
    [Child("progress/Label")] readonly Label progress = null!;
    [Child("btnGetReward")] readonly Button _btnGetReward = null!;
    [Child("btnGetReward/Label")] readonly Label takeCaption = null!;
    [Child("btnGo")] readonly Button go = null!;
    [Child("btnGo/Label")] readonly Label goCaption = null!;
    [Child("labNot")] readonly Label _labNot = null!;
    [Child("grid")] readonly Grid _grid = null!;

    float _sprBgHeight;
    Vector3 titlePlace;

    /// <summary>How far a title with nothing below it comes down, to stand in the middle.</summary>
    [Setting] public float LoneTitleDrop { get; set; }

    protected override void OnWake() => titlePlace = _labName.Node.LocalPosition;

    public void Show(Claim claim)
    {
        (_labName.Text, note.Text) = (claim.Title, claim.Progress is null ? claim.Note : "");
        bar.Node.Active = claim.Progress is not null;
        _labName.Node.LocalPosition = titlePlace - Vector3.UnitY * (claim is { Progress: null, Note: "" } ? LoneTitleDrop : 0);
        if (claim.Progress is var (value, most))
        {
            bar.ShowShare(value, most);
            progress.Text = claim.Note != "" ? claim.Note : $"{Math.Min(value, most)}/{most}";
        }
        ShowRewards(claim);
        ShowState(claim);
    }

    void ShowRewards(Claim claim)
    {
        if (_sprBgHeight == 0) _sprBgHeight = _sprBg.Height;
        int extraLines = Math.Max(0, GiftManager.CalclateLine(claim.Rewards.Count, _grid.CellsPerLine) - 1);
        _sprBg.Size = _sprBg.Size with { Y = _sprBgHeight + extraLines * (int)_grid.CellHeight };
        _sprBg.OnClick(GiftManager.HideTipsGameReward);
        _grid.Show(claim.Rewards, (GiftLevelRewardItem cell, GameReward reward) => cell.Show(reward, claim.State == ClaimState.Claimed));
    }

    void ShowState(Claim claim)
    {
        _sprFinish.Active = claim.State == ClaimState.Claimed;
        _btnGetReward.Node.Active = claim.State == ClaimState.Claimable;
        go.Node.Active = claim is { State: ClaimState.NotYet, Go: not null };
        _labNot.Node.Active = claim is { State: ClaimState.NotYet, Go: null };
        takeCaption.Text = claim.Caption ?? Lang.Claim_Take;
        goCaption.Text = claim.Caption ?? Lang.Claim_Go;
        _labNot.Text = claim.Caption ?? Lang.Claim_NotYet;
        claimedCaption.Text = claim.ClaimedCaption ?? Lang.Claim_Done;
        go.Interactive = !claim.IsGreyed;
        _btnGetReward.OnClick(claim.Take);
        if (claim.Go is { } lead) go.OnClick(lead);
    }
}
