/*
 * Fills a row of the server list from a ServerData, with the player's level and picture if he has
 * a character there.
 */
using Engine.UI;

/// <summary>A server, how busy it is, and who the player is there.</summary>
[Control("ServerListItem")]
public sealed class ServerListItem : CustomUIBase
{
    [Child("name")] readonly Label lblName = null!;
    [Child("status")] readonly Sprite spStatus = null!;
    [Child("recommend")] readonly Node recommend = null!;
    [Child("role")] readonly Node role = null!;
    [Child("role/head")] readonly Picture texHead = null!;
    [Child("role/level")] readonly Label lblLevel = null!;

    public void Init(ServerData server, bool isRecommend)
    {
        recommend.Active = isRecommend;
        spStatus.SpriteName = LoginModule.GetServerStatusString(server.Status);
        lblName.Text = server.Name;
        role.Active = server.RoleInfo is not null;
        // Without a character the role node is already hidden, so level and picture below it need
        // no values.
        if (server.RoleInfo is not { } player) return;
        lblLevel.Text = Lang.SomeLevel.With(player.Level);
        // A profession without a row leaves the picture as it is, while the level is still shown.
        if (ProfessionChoicePrototype.Of(player.Profession) is { } row)
            texHead.Texture = AssetBundleManager.Instance.LoadUITexture(row.Icon) as Texture;
    }
}
