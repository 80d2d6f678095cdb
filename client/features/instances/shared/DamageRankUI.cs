using Engine.UI;

/// <summary>The harm that the team and each of its members has done, highest first. Parameter: the first push.</summary>
public sealed class DamageRankUI : BaseUI
{
    [Child("parent")] readonly DamageList list = null!;
    [Child("teamDamage/damage")] readonly Label m_lbl_teamDamage = null!;

    public override void SetUI(object?[] uiParams) => RefreshUI(Param(0, new GCPushDamage()));

    public void RefreshUI(GCPushDamage push)
    {
        m_lbl_teamDamage.Text = $"{push.Damage}";
        if (push.personDamageList.Count == 0) return;
        list.Show(sortByDamage(push.personDamageList).Select(entry => (entry.PlayerName, entry.Damage)));
    }

    /// <summary>Equal ones keep their order.</summary>
    static IEnumerable<PersonDamage> sortByDamage(IEnumerable<PersonDamage> damageInfos) =>
        damageInfos.OrderByDescending(entry => entry.Damage);
}
