using Engine.UI;

/// <summary>A goal of an apprenticeship: how far it is, its reward to claim, or that this is done.</summary>
public sealed class NovitiateValueItem : Component, ICell<NovitiateProgressData>
{
    [Child("labDes")] readonly Label labDes = null!;
    [Child("labBegan")] readonly Label labBegan = null!;
    [Child("labValue")] readonly Label labValue = null!;
    [Child("sprFinish")] readonly Node sprFinish = null!;
    [Child("btnGetReward")] readonly Button btnGetReward = null!;

    public void Show(NovitiateProgressData data)
    {
        bool isOpen = data is { ProgressData: not null, IsGetReward: false };
        (labBegan.Text, labDes.Text) = data.ProgressData is null ? (data.Describe, "") : ("", data.Describe);
        labValue.Text = $"{data.Number}/{data.ProgressData?.param}";
        (sprFinish.Active, btnGetReward.Node.Active) = (data.IsGetReward, isOpen && data.IsFinish);
        labValue.Node.Active = isOpen && !data.IsFinish;
        if (data.ProgressData is { } goal) btnGetReward.OnClick(() => NovitiateManager.Instance.SendMsgGetReward(goal.PrototypeId));
    }
}
