using Engine.UI;

/// <summary>An entry of the welfare window's or the offers' menu.</summary>
[Control("Gift_MenuItem")]
public sealed class GiftMeunItem : Component
{
    [Child("btnNode")] readonly Toggle _btnNode = null!;
    [Child("btnNode/labName")] readonly Label _labName = null!;
    [Child("btnNode/redPoint")] readonly Sprite _redPoint = null!;

    public Toggle ToggleItem => _btnNode;

    public void SetContent(EnumSystemOpen type)
    {
        if (SystemOpenLimitPrototype.GetPrototypeByUI((int)type) is { } row) SetContent(row.Name);
        TabPages.ShadeWhileClosed(_btnNode, type);
    }

    public void SetContent(string strName) => _labName.Text = strName;

    public void RefreshStatus(bool status) => _redPoint.Node.Active = status;
}
