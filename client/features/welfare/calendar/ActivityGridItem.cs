using Engine.UI;

/// <summary>A row of the calendar, with the one thing that the player can do about it now.</summary>
public sealed class ActivityGridItem : Component, ICell<ActivityInfo>
{
    [Child("face")] readonly ActivityFace face = null!;
    [Child("num")] readonly Label count = null!;
    [Child("liveness")] readonly Label liveness = null!;
    [Child("joinBtn")] readonly Button join = null!;
    [Child("joinBtn/name")] readonly Label joinCaption = null!;
    [Child("joinBtn/hasTreasure")] readonly Node treasureMark = null!;
    [Child("treasureBtn")] readonly Button treasure = null!;
    [Child("finishNode")] readonly Node finished = null!;
    [Child("openTime")] readonly Label openTime = null!;
    [Child("openLevel")] readonly Label openLevel = null!;

    public void Show(ActivityInfo info)
    {
        if (EntityManager.User is not { } user) return;
        var row = info.Config;
        face.Show(row);
        (count.Text, liveness.Text) = (info.GetNumString(), info.GetLivenessString());
        openLevel.Text = Lang.SystemOpenSomeLevel.With(row.level);
        bool isOver = row.HasEndedEarly;
        openTime.Text = row.openDesc?.GetNextOpenTime(isOver) ?? "";
        this.ShowRedPoint(info.ShowRedPoint());

        var state = user.level < row.level ? openLevel.Node
            : info.IsFinish() && info.HasGetTreasure ? finished
            : info.IsFinish() ? treasure.Node
            : isOver || !row.IsUnderWay() ? openTime.Node
            : row.LeadsSomewhere ? join.Node : null;
        foreach (var node in (Node[])[openLevel.Node, finished, treasure.Node, openTime.Node, join.Node]) node.Active = node == state;
        treasure.ShowRedPoint(true);
        treasure.OnClick(() => ActivityModule.SendGetAcitiveTreasure(row.PrototypeId));
        ShowJoin(row);
    }

    void ShowJoin(ActivityPrototype row)
    {
        treasureMark.Active = row.treasureItemId > 0;
        joinCaption.Text = LangStringDefine.GetString(Queue() is null
            ? LangStringDefine.Activity_Join
            : LangStringDefine.RunBusiness_BtnCancel);
        join.OnClick(() =>
        {
            if (Queue() is { } queue) queue.Leave();
            else ActivityManager.GotoActivity(row, EnumUIType.ActivityPanel);
        });
        UIExtraManager.SetButtonEventHandlerSign($"{row.PrototypeId}", join.Node);

        ActivityQueue? Queue() => row.Is(EnumActivityType.GreatWall) ? ActivityQueue.For(row) : null;
    }
}
