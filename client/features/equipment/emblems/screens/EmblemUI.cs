using Engine.UI;
using static EnumEmblemUIType;

/// <summary>The window of the emblems. Parameters: the tab, and the emblem that is chosen first.</summary>
public sealed class EmblemUI : WindowUI
{
    [Child("Pages")] readonly TabPages pages = null!;
    [Child("Grid_Toggle/Update_Toggle")] readonly Toggle tgUpdate = null!;
    [Child("Grid_Toggle/Stone_Toggle")] readonly Toggle tgStone = null!;
    [Child("titleTemplate/moneyGrid")] readonly Grid gdMoney = null!;

    int group;

    /// <summary>Hands the emblem to choose over, once; 0 for none.</summary>
    public int TakeGroup()
    {
        (int taken, group) = (group, 0);
        return taken;
    }

    public override void OnLoad()
    {
        group = Param(1, otherwise: 0);
        pages.Add<EmblemUpdateUI>(tgUpdate, index: (int)EmblemUpdate);
        pages.Add<EmblemStoneUI>(tgStone, index: (int)StoneUpdate);
        this.Listen(NotificationNames.EMBLEM_REFRESH_RED_POINT, handleRedpoint);
        var defaultType = Param(0, EmblemUpdate);
        if (defaultType is not (EmblemUpdate or StoneUpdate)) LogCtrl.Error("没有适配的类型：" + (int)defaultType);
        pages.Show((int)defaultType);
        CharacterHelp.Instance.SetMoneyItems(gdMoney, UIType);
    }

    void handleRedpoint(Notification points)
    {
        tgUpdate.ShowRedPoint(EmblemRedPointData.Of(points, EmblemUpdate).IsLit);
        tgStone.ShowRedPoint(EmblemRedPointData.Of(points, StoneUpdate).IsLit);
    }
}
