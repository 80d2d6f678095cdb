using Engine.UI;

/// <summary>All identities side by side, to join one or change to another.</summary>
public class GetIdentityPanel : WindowUI
{
    [Child("Grid")] protected readonly Grid cards = null!;

    public override void OnLoad()
    {
        var identities = IdentityPrototype.All;
        if (identities.Count == 0) LogCtrl.Error("找不到身份信息配置");
        this.Follow(() => cards.Show(identities), NotificationNames.IDENTITY_CHANGE_IDENTITY);
    }
}
