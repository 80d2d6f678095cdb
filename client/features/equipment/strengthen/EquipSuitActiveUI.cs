using Engine.UI;

/// <summary>Shows for a moment what the new level of the suit gives, beside the level below.</summary>
public sealed class EquipSuitActiveUI : WindowUI
{
    const int secondsSetting = 2404;

    [Child("parent")] readonly Node frame = null!;
    [Child("parent/gd")] readonly Grid gd = null!;

    protected override bool ClosesOnClickBeside => true;

    public override void OnLoad()
    {
        int level = EquipModule.Instance.GetEquipSmallestStrengthenLevel();
        var before = EquipStrengthenPrototype.Of(level - 1)?.SuitAttr ?? [];
        gd.Show(EquipStrengthenPrototype.Of(level)?.SuitAttr ?? [], (EquipStrengthNumItem line, KeyValuePair<int, int> bonus) =>
            line.Show(bonus.Key, $"{before.GetValueOrDefault(bonus.Key)}", $"{bonus.Value}"));
        frame.OnClick(Close);
        After(SystemPrototype.GetIntParam(secondsSetting), Close);
    }
}
