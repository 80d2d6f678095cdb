/*
 * Compares the lowest strengthening level among the worn pieces with the first level that has a
 * suit, and fills two blocks from that. The second block appears only when the suit in the first
 * is complete, and the frame shrinks when it is missing.
 */
using Engine.UI;

/// <summary>Shows the suit that the worn pieces make, or the first one to reach, and the next.</summary>
public sealed class EquipStrengthenSuitUI : WindowUI
{
    [Child("Container")] readonly Sprite frame = null!;
    [Child("tipsInfo/current")] readonly EquipStrengthenSuitItem current = null!;
    [Child("tipsInfo/next")] readonly EquipStrengthenSuitItem next = null!;

    protected override Backdrop Backdrop => Backdrop.Clear;

    protected override bool ClosesOnClickBeside => true;

    public override void OnLoad()
    {
        var worn = EquipModule.Instance;
        int level = worn.GetEquipSmallestStrengthenLevel(), first = EquipStrengthenPrototype.FirstSuitLevel;
        // Below the first suit that one is shown as the goal: at level 3 with the first suit at 5,
        // row 5 appears and reached is false.
        var row = EquipStrengthenPrototype.Of(Math.Max(level, first));
        bool reached = level >= first && worn.GetEquipNumByStrengthenLevel(level) == row?.SuitLimit;
        current.Show(row, worn.IsActiveSuitProp());
        next.Show(reached ? EquipStrengthenPrototype.Of(level + 1) : null, active: false);
        // The height lost is the distance between the blocks: with them at -40 and -200 the frame
        // shrinks by 160.
        if (!next.Node.Active) frame.Height -= current.Node.LocalPosition.Y - next.Node.LocalPosition.Y;
    }
}
