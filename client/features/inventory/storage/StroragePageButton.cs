using Engine.UI;

/// <summary>A page of the warehouse: its number, or a lock until it is bought.</summary>
[Control("Character_Strorage")]
public sealed class StroragePageButton : Component, ICell<int>
{
    [Child("pageNum")] readonly Label _pageNum = null!;
    [Child("lock")] readonly Node _lock = null!;
    [Child("select")] readonly Node _select = null!;

    public void Show(int page)
    {
        var storage = ModuleHelper.storageModule!;
        _pageNum.Text = $"{page + 1}";
        _lock.Active = page >= storage.MaxOpenedPage;
        _pageNum.Node.Active = !_lock.Active;
        _select.Active = page == storage.selectPage;
    }
}
