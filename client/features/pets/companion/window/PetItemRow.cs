using Engine.UI;

/// <summary>An item for the pet in a list, with what it does: food, or a book.</summary>
public sealed class PetItemRow : Component
{
    [Child("item")] readonly CommonIcon slot = null!;
    [Child("title")] readonly Label title = null!;
    [Child("desc")] readonly Label desc = null!;

    public void Show(ItemPrototype row)
    {
        bool isFood = row.typeDetail == PetItems.Food;
        slot.Init((int)EnumBID.Item, row.PrototypeId, 1, PetItems.Count(row), isShowTotalNum: isFood);
        (title.Text, desc.Text) = (row.ColouredName(), isFood ? row.Desc : PetSkill.TaughtBy(row).Row?.Desc ?? "");
    }
}
