using Engine.UI;

/// <summary>Tells what a skill or a buff is. Parameters: 1 and a skill's row, or 2 and a buff's.</summary>
public sealed class SkillTipsUI : WindowUI
{
    public const int SkillKind = 1, BuffKind = 2;

    [Child("item/Icon")] readonly Picture txIcon = null!;
    [Child("item/Quality")] readonly Sprite spQuailty = null!;
    [Child("tipsInfo/name")] readonly Label lblName = null!;
    [Child("tipsInfo/level")] readonly Label lblLevel = null!;
    [Child("tipsInfo/desc")] readonly Label lblDesc = null!;

    protected override bool ClosesOnClickBeside => true;

    public override void OnLoad()
    {
        if (Param(0, otherwise: 0) == SkillKind && Param<SkillLogicPrototype>(1) is { } skill) Show(skill, skill.level);
        if (Param(0, otherwise: 0) == BuffKind && Param<BuffPrototype>(1) is { } buff) Show(buff, buff.level);
    }

    void Show(BasePrototype row, int level)
    {
        Utilities.SetItemIcon(txIcon, row.Icon, makePix: false);
        UIItemFreshUtility.ChangeItemQualityBg(spQuailty, row.Quality);
        lblName.Text = SystemPrototype.GetColorStringByQuality(row.Quality, row.Name);
        lblLevel.Text = Lang.SomeLevel.With(level);
        lblDesc.Text = row.Desc;
    }
}
