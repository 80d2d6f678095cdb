using Engine.UI;

/// <summary>A group of a team's targets, which unfolds them below its head. Opening one closes the others.</summary>
[Control("TeamTargetGroupItem")]
public sealed class TeamGroupCell : Component
{
    /// <summary>What a group tells as the chosen target when it opens, before one of its targets tells its own.</summary>
    public const int NoChoice = -1;

    [Child("Button_fuben")] readonly Node heading = null!;
    [Child("Sprite_Select")] readonly Node sprite_SelectGroup = null!;
    [Child("Sprite_NoSelect")] readonly Node sprite_NoSelectGroup = null!;
    [Child("Label_Name")] readonly Label label_name = null!;
    [Child("Label_SelectName")] readonly Label label_selectName = null!;
    [Child("Tween")] readonly Fold fold = null!;
    [Child("Tween/Table")] readonly Grid subTargetTable_Obj = null!;

    readonly List<TeamTargetCellButton> teamTargetCells = [];
    TeamTargetCellButton? selectCell;
    bool isActivite;

    /// <summary>Shows these targets, folded away.</summary>
    public void SetTableTeamList(List<TeamTargetPrototype> tableTeamList)
    {
        label_name.Text = label_selectName.Text = tableTeamList[0].typeIdName;
        teamTargetCells.Clear();
        subTargetTable_Obj.Show(tableTeamList, (TeamTargetCellButton cell, TeamTargetPrototype row) =>
        {
            cell.Init(row);
            teamTargetCells.Add(cell);
        });
        selectCell = teamTargetCells[0];
        ShowOpen(false, atOnce: true);
    }

    /// <summary>Opens the group as the list's first choice: on the wanted target if it has that one.</summary>
    public void SetDefualt(int? wanted)
    {
        selectCell = teamTargetCells.Find(cell => cell.TableTeam.PrototypeId == wanted) ?? selectCell;
        OpenTarget(atOnce: true);
    }

    protected override void OnWake()
    {
        heading.OnClick(() =>
        {
            if (isActivite) CloseTarget();
            else OpenTarget(atOnce: false);
        });
        this.Listen(NotificationNames.TEAM_TARGET_CHANGE, TeamTargetChange);
    }

    void OpenTarget(bool atOnce)
    {
        ShowOpen(true, atOnce);
        MessageController.Instance.SendNotification(NotificationNames.TEAM_TARGET_CHANGE, this, NoChoice);
        selectCell?.ButtonOnClick_cellButton();
    }

    void CloseTarget() => ShowOpen(false, atOnce: false);

    void ShowOpen(bool isOpen, bool atOnce)
    {
        (isActivite, sprite_SelectGroup.Active, sprite_NoSelectGroup.Active) = (isOpen, isOpen, !isOpen);
        fold.Show(isOpen, atOnce);
    }

    void TeamTargetChange(Notification change)
    {
        if (change.Sender is TeamTargetCellButton cell && teamTargetCells.Contains(cell)) selectCell = cell;
        else if (isActivite && change.Sender is TeamGroupCell other && other != this) CloseTarget();
    }
}
