/// <summary>Who has hurt a boss how much, in the server's order. Parameter: the first push.</summary>
public sealed class BossHomeRankUI : BaseUI
{
    [Child("parent")] readonly DamageList list = null!;
    [Child("parent/self")] readonly DamageRankItem self = null!;

    public override void SetUI(object?[] uiParams) => RefreshUI(Param(0, new GCPushHurtRank()));

    public void RefreshUI(GCPushHurtRank message) => self.Show(list.Show(message.infosList.Select(info => (info.Name, info.Damage))));
}
