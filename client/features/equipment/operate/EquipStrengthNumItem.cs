/*
 * One row of a now-and-next table, which PieceSteps fills through its callback and stripes by
 * place. Init and InitRefine only format the two texts; both end in Show.
 */
using Engine.UI;

/// <summary>An attribute now and after the next step.</summary>
[Control("EquipStrengthenNumItem")]
public sealed class EquipStrengthNumItem : Component
{
    [Child("bg")] readonly Sprite SpBg = null!;
    [Child("name")] readonly Label title = null!;
    [Child("now")] readonly Label Lbl1 = null!;
    [Child("next")] readonly Label Lbl2 = null!;

    public bool Striped { set => SpBg.Enabled = value; }

    /// <summary>For strengthening from that level on.</summary>
    public void Init(int key, int value, int slv) =>
        Show(key, EquipModule.CalculateStrengthenString(value, slv, false), EquipModule.CalculateStrengthenString(value, slv + 1, true));

    /// <summary>
    /// Puts the gain beside the new value: 100 going to 120 shows "100" and "120 (+20)".
    /// </summary>
    public void InitRefine(int key, long value, long newValue) => Show(key, $"{value}", $"{newValue} (+{newValue - value})");

    public void Show(int key, string now, string next) =>
        (title.Text, Lbl1.Text, Lbl2.Text) = (CharacterHelp.GetAttributeName(key), now, next);
}
