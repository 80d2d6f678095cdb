using Engine.UI;

/// <summary>A name with up to three small pictures before it.</summary>
[Control("UIHead_name")]
public sealed class UIHeadName : HeadItem
{
    static readonly Vector3 honourOffset = new(2.3f, 2.3f, 0);

    [Child("Table/e_name")] readonly Label _lbName = null!;
    [Child("Table/c_honorTitle")] readonly Picture _txHonorTitle = null!;
    [Child("Table/a_identity")] readonly Picture _txIdentity = null!;
    [Child("Table/a_awall")] readonly Picture _txWall = null!;
    [Child("Table")] readonly Table _Table = null!;

    public void SetTitle(string name, string colour, int depth)
    {
        (_lbName.Depth, _lbName.Text) = (depth, Coloured(name, colour));
        Reposition();
    }

    /// <summary>Lays the pictures out anew; the rank of honour stands a little higher than the name.</summary>
    public void Reposition()
    {
        _Table.Reposition();
        if (_txHonorTitle.Node.Active) _txHonorTitle.Node.LocalPosition += honourOffset;
    }

    // No name hides the picture.
    public void SetIdentity(string? path) => SetPicture(_txIdentity, path);
    public void SetHonor(string? path) => SetPicture(_txHonorTitle, path);
    public void SetGreatWall(string? path) => SetPicture(_txWall, path);

    public override int GetItemHeight() => (int)_lbName.FontSize;

    static void SetPicture(Picture picture, string? path)
    {
        picture.Node.Active = !string.IsNullOrEmpty(path);
        Utilities.SetItemIcon(picture, path, false);
    }
}
