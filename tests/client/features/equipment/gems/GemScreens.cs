/*
 * Lists the gem windows to be shown as samples. An entry holds the window's type and, where
 * needed, a function for its opening parameters, clicks to make afterwards and a name that tells
 * it from another sample of the same window.
 */
using Tests.Screens;

namespace Tests.ClientRoom.Features.Equipment;

public sealed class GemScreens : Samples
{
    public override IEnumerable<Sample> All =>
    [
        new Sample(EnumUIType.Panel_GemSyntonyUI) { Name = "Panel_GemSyntonyUI-none" },
        new(EnumUIType.GemOperateUI, game => WithGems(game, EnumGemOperateType.Inlay)),
        new Sample(EnumUIType.GemOperateUI).After("sv_slotList/View/Cells/8"),
        new Sample(EnumUIType.GemOperateUI, _ => [EnumGemOperateType.Fuse, ModuleHelper.packageModule!.GetPackItemBySid(20303)])
            { Name = "GemOperateUI-extra" },
        new Sample(EnumUIType.Panel_GemSyntonyUI).After("btn_next", "btn_next", "btn_next"),
        new(EnumUIType.EquipTipsUI, _ => [EnumItemViewType.Self, Smithy.WornOn(9), 9]),
    ];

    static object?[] WithGems(TestGame game, EnumGemOperateType page)
    {
        foreach (var (hole, gem) in ((int, int)[])[(1, 20101), (2, 20403), (25, 20403)]) GemModule.sendCGSetGem(hole, gem);
        // The gems are set by requests, so the parameters are handed back only once the resonance
        // of the three has reached the client.
        game.Until(() => GemModule.Instance.WorkingSyntonyId == 1);
        return [page];
    }
}
