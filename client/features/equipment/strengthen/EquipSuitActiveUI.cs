using Engine.UI;

/// <summary>Shows for a moment what the suit gave and what it gives now. Parameter: the level before; else the one below.</summary>
public sealed class EquipSuitActiveUI : WindowUI
{
    const int secondsSetting = 2404;

    [Child("parent")] readonly Node frame = null!;
    [Child("parent/gd")] readonly Grid gd = null!;

    protected override bool ClosesOnClickBeside => true;

    public override void OnLoad()
    {
        int level = EquipModule.Instance.GetEquipSmallestStrengthenLevel();
        var (before, now) = (BonusOf(Param(0, level - 1)), BonusOf(level));
        gd.Show(now.Keys.Union(before.Keys), (EquipStrengthNumItem line, int key) =>
        {
            var (was, value) = (before.GetValueOrDefault(key), now.GetValueOrDefault(key));
            line.Show(key, $"{was}", UIUtility.GetConditionStr($"{value}", value >= was));
        });
        frame.OnClick(Close);
        After(SystemPrototype.GetIntParam(secondsSetting), Close);
    }

    static Dictionary<int, int> BonusOf(int level) => EquipStrengthenPrototype.Of(level)?.SuitAttr ?? [];
}
