using Engine.UI;

/// <summary>All ranks of honour, and what each adds to the one before.</summary>
public sealed class HonorTitleTipPanel : WindowUI
{
    [Child("titleListview")] readonly CellList ranks = null!;
    [Child("attrListview")] readonly Grid lines = null!;
    [Child("power")] readonly Label power = null!;

    protected override Backdrop Backdrop => Backdrop.Clear;
    protected override bool ClosesOnClickBeside => true;

    public override void OnLoad()
    {
        ranks.Show(HonorTitlePrototype.All.Skip(1), ShowRank);        // the first row is no rank
        ranks.Choose(0);
    }

    void ShowRank(HonorTitlePrototype rank)
    {
        power.Text = $"{rank.power}";
        CharacterHonorTitleAttrItem.Show(lines, rank.StepsFrom(HonorTitlePrototype.Of(rank.prevId)));
    }
}
