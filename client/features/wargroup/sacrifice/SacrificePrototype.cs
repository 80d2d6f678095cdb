/// <summary>An offering that a member can make.</summary>
public sealed class SacrificePrototype : BasePrototype
{
    /// <summary>What the group's funds gain.</summary>
    public int money { get; private set; }

    protected override void OnLoadData(XmlRow element) => money = XmlUtil.GetAttribute<int>(element, "money");
}
