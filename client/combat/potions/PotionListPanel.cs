/// <summary>Lets the player choose one of some potions.</summary>
public abstract class PotionListPanel : WindowUI
{
    [Child("Potions")] readonly CellList list = null!;

    protected abstract IEnumerable<PotionPrototype> Potions { get; }

    protected override bool ClosesOnClickBeside => true;

    public override void OnLoad() => this.Follow(() => list.Show(Potions, EventClickItemUI),
        NotificationNames.REFRESH_PACKAGE_ALL_ITEM, NotificationNames.PLAYER_ATTRIBUTE_LEVEL_CHANGE);

    protected abstract void Choose(PotionPrototype row);

    /// <summary>A potion that the player has none of leads to where it comes from.</summary>
    void EventClickItemUI(PotionPrototype row)
    {
        if (EntityManager.User is not { } user || row.Item is not { } item) return;
        if (user.level < item.level) MessageTipsManager.ShowMessage(LangStringDefine.UseItem_LessLevel, item.level);
        else if (item.itemObtain.Length > 0 && row.Owned < 1) ItemHelper.ShowSources(row.bindItemId);
        else
        {
            Choose(row);
            Close();
        }
    }
}
