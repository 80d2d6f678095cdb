/*
 * Holds the two emblem tabs and the red points on their toggles. OnLoad stores the wanted emblem,
 * registers the pages and opens one; the page then fetches that emblem through TakeGroup as it is
 * shown.
 */
using Engine.UI;
using static EnumEmblemUIType;

/// <summary>The window of the emblems. Parameters: the tab, and the emblem that is chosen first.</summary>
public sealed class EmblemUI : WindowUI
{
    [Child("Pages")] readonly TabPages pages = null!;
    [Child("Grid_Toggle/Update_Toggle")] readonly Toggle _tgUpdate = null!;
    [Child("Grid_Toggle/Stone_Toggle")] readonly Toggle _tgStone = null!;
    [Child("titleTemplate/moneyGrid")] readonly Grid _gdMoney = null!;

    /// <summary>
    /// Cleared as it is taken: with 7 stored, the first TakeGroup gives 7 and the next gives 0.
    /// </summary>
    int group;

    /// <summary>Hands the emblem to choose over, once; 0 for none.</summary>
    public int TakeGroup()
    {
        (int taken, group) = (group, 0);
        return taken;
    }

    public override void OnLoad()
    {
        // Must come before the page is opened, whose OnShown reads it.
        group = Param(1, otherwise: 0);
        // The enum's number is the page's index, so a tab can be passed to pages.Show as it is.
        pages.Add<EmblemUpdateUI>(_tgUpdate, index: (int)EmblemUpdate);
        pages.Add<EmblemStoneUI>(_tgStone, index: (int)StoneUpdate);
        this.Listen(NotificationNames.EMBLEM_REFRESH_RED_POINT, handleRedpoint);
        openGodWeaponUIType(Param(0, EmblemUpdate));
        CharacterHelp.Instance.SetMoneyItems(_gdMoney, UIType);
    }

    void openGodWeaponUIType(EnumEmblemUIType type)
    {
        if (type is not (EmblemUpdate or StoneUpdate)) LogCtrl.Debug($"没有适配的类型：{(int)type}");
        pages.Show((int)type);
    }

    void handleRedpoint(Notification points)
    {
        _tgUpdate.ShowRedPoint(EmblemRedPointData.Of(points, EmblemUpdate).IsLit);
        _tgStone.ShowRedPoint(EmblemRedPointData.Of(points, StoneUpdate).IsLit);
    }
}
