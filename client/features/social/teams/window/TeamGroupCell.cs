using Engine.UI;

/// <summary>A line of the <see cref="TeamTargetTree"/>: a group's head, or a target below it.</summary>
public sealed class TeamGroupCell : Component, ICell<TeamTargetTree.Line>
{
    [Child("Group")] readonly Sprite head = null!;
    [Child("Group/Label_Name")] readonly Label groupName = null!;
    [Child("Sprite_Arrow")] readonly Sprite arrow = null!;
    [Child("Target")] readonly Sprite target = null!;
    [Child("Target/Label_Name")] readonly Label targetName = null!;

    public void Show(TeamTargetTree.Line line)
    {
        (head.Node.Active, target.Node.Active) = (line.IsGroup, !line.IsGroup);
        (groupName.Text, targetName.Text) = (line.Row.typeIdName, line.Row.idName);
        arrow.SpriteName = line.IsChosen ? "glyph_down" : "glyph_right";
        target.SpriteName = line.IsChosen ? "row_selected" : "row";
    }
}
