/// <summary>The way to the shop's recharge page, for every screen that leads there.</summary>
public static class RechargePage
{
    public static void Open(bool closeOthers)
    {
        string[] page = SystemPrototype.GetStringParam(SystemPrototype.PayUIParam).Split(XmlUtil.Commas);
        Screens.OpenMutexUI(closeOthers, EnumUIType.ShopUI, [.. page]);
    }
}
