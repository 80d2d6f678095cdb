using Engine.UI;

/// <summary>A war group in the finder's list.</summary>
public sealed class WarGroupApplyUITemplate : Component, ICell<WarGroupSimpleData>
{
    [Child("id")] readonly Label number = null!;
    [Child("flag")] readonly Picture flag = null!;
    [Child("name")] readonly Label title = null!;
    [Child("level")] readonly Label level = null!;
    [Child("num")] readonly Label members = null!;
    [Child("header")] readonly Label leader = null!;
    [Child("applyTag")] readonly Node applied = null!;

    public void Show(WarGroupSimpleData record)
    {
        var group = record.WarGroupBase1;
        WarGroupFlagPrototype.Show(flag, group.Flag);
        (number.Text, title.Text, level.Text) = ($"{group.ShowId}", group.Name, $"{group.Level}");
        (members.Text, leader.Text) = ($"{group.MemberNum}/{group.MemberMaxNum}", group.LeaderName);
        applied.Active = record.IsApply == 1;
    }
}
