using Engine.UI;

/// <summary>An entry of a tree with two levels: a group and, while it is unfolded, the smaller ones in it.</summary>
public sealed class ShopGroupItem : Component
{
    [Child("bg")] readonly Toggle GoBg = null!;
    [Child("bg/name")] readonly Label LblName = null!;
    [Child("sons")] readonly Grid TranParent = null!;

    /// <param name="sons">None while it is folded.</param>
    /// <param name="chosen">Hears the group and the smaller one; none of those after a click on the group itself.</param>
    public void Init(ShopGroupInfo father, IReadOnlyList<ShopGroupInfo> sons, int selectedSon, Action<int, int?> chosen)
    {
        (LblName.Text, GoBg.Value) = (father.Name, sons.Count > 0);
        GoBg.OnClick(() => chosen(father.Id, null));
        TranParent.Show(sons, (Toggle row, ShopGroupInfo son) =>
        {
            row.Node.GetBelow<Label>(inactiveToo: true)!.Text = son.Name;
            row.Value = son.Id == selectedSon;
        }, son => chosen(father.Id, son.Id));
    }
}
