/*
 * Draws one FriendGroupInfo as sorted rows under a head with the online and total counts. The
 * owner sets the fold with SetValue and fills the rows with Refresh; after that, clicks on the
 * head open and close it.
 */
using Engine.UI;

/// <summary>One list of the contacts, under a head that counts and folds it.</summary>
[Control("Friend_Group")]
public sealed class FriendGroup : Component
{
    [Child("Head")] readonly Toggle head = null!;
    [Child("Number_Label")] readonly Label number = null!;
    [Child("Items_Grid")] readonly Grid rows = null!;
    [Child("TweenNode")] readonly Fold fold = null!;

    public void SetValue(bool open)
    {
        head.Value = open;
        fold.Show(open, atOnce: true);
    }

    /// <summary>
    /// A null group leaves the rows and the caption as they were.
    /// </summary>
    public void Refresh(FriendGroupInfo? group)
    {
        if (group is null) return;
        // Sorting makes a new sequence, so the order of ListFriend itself, which inserts by index
        // rely on, stays untouched.
        rows.Show(group.ListFriend.Order(Comparer<FriendInfo>.Create(FriendManager.CompareToFriend)));
        int caption = group.FriendType switch
        {
            EnumFriendType.Enemy => LangStringDefine.Friend_List_Enemy,
            EnumFriendType.BlackList => LangStringDefine.Friend_List_Black,
            _ => LangStringDefine.Friend_List_Friend,
        };
        number.Text = LangStringDefine.GetString(caption, group.GetOnLineNum(), group.ListFriend.Count);
    }

    protected override void OnWake() => head.OnClick(() => fold.Show(head.Value));
}
