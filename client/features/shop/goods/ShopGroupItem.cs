using Engine.UI;

/// <summary>An entry of a tree with two levels: a group and, while it is unfolded, the smaller ones in it.</summary>
public sealed class ShopGroupItem : Component
{
    [Child("bg")] readonly Toggle GoBg = null!;
    [Child("bg/name")] readonly Label LblName = null!;
    [Child("sons")] readonly Grid TranParent = null!;
    [Child("sons")] readonly Fold fold = null!;

    ShopGroupInfo? shown;

    /// <param name="sons">None while it is folded.</param>
    public void Init(ShopGroupInfo father, IReadOnlyList<ShopGroupInfo> sons, int selectedSon,
        Action<int> fatherChosen, Action<int, int> sonChosen)
    {
        bool isOpen = sons.Count > 0;
        (LblName.Text, GoBg.Value) = (father.Name, isOpen);
        GoBg.OnClick(() => fatherChosen(father.Id));
        if (isOpen) ShowSons(sons, selectedSon, son => sonChosen(father.Id, son.Id));
        fold.Show(isOpen, atOnce: father != shown);
        shown = father;
    }

    void ShowSons(IReadOnlyList<ShopGroupInfo> sons, int selectedSon, Action<ShopGroupInfo> chosen) =>
        TranParent.Show(sons, (Toggle row, ShopGroupInfo son) =>
        {
            row.Node.GetBelow<Label>(inactiveToo: true)!.Text = son.Name;
            row.Value = son.Id == selectedSon;
        }, chosen);
}
