/*
 * Lists the equipment screens to be sampled, each with the state it needs. A sample names a UI
 * type and a function that prepares the game and returns the parameters for opening, or opens the
 * screen itself. Types that occur twice get a Name to keep them apart.
 */
using com.quarn.common.message;
using Server;
using Tests.Screens;

namespace Tests.ClientRoom.Features.Equipment;

/// <summary>The smithy with its popups, and the tips of pieces.</summary>
public sealed class EquipScreens : Samples
{
    public override IEnumerable<Sample> All =>
    [
        new(EnumUIType.EquipOperateUI, game => [EnumEquipOperateUIType.Strengthen, Upgraded(game).Pid]),
        new Sample(EnumUIType.EquipTipsUI, game => [EnumItemViewType.Self, Upgraded(game), PieceRow.Weapon]) { Name = "EquipTipsUI-worn" },
        new(EnumUIType.EquipTipsUI, _ => [EnumItemViewType.Bag, ModuleHelper.packageModule!.GetPackItemByBid((int)EnumBID.Equip)[0]]),
        new(EnumUIType.EquipStrengthenPanelUI, _ => [PrototypeManager.Instance.GetPrototype<ItemPrototype>(Smithy.Charm)]),
        Sample.Of(EnumUIType.EquipOperateUI, game =>
        {
            game.Rework(PieceRow.Weapon, piece => piece.Strengthened = 15);
            EquipOperateUI.Open(EnumEquipOperateUIType.Strengthen);
        }) with { Name = "EquipOperateUI-highest" },
        new(EnumUIType.EquipStrengthenSuitUI, WithSuit),
        new(EnumUIType.EquipSuitActiveUI, WithSuit),
        Sample.Of(EnumUIType.NewEquipTipsUI, game =>
        {
            // The id is built from the profession, 1604 for profession 1, and the sample waits
            // until the offer has appeared.
            game.OnServer(me => me.Trade(get: Goods.Piece(me.Role.Profession * 1000 + 604)));
            game.Until(() => Smithy.Offer is not null);
        }),
    ];

    /// <summary>
    /// Brings every part from 1 to LastPart to strengthening 7; the screens themselves take no
    /// parameters, hence the empty array.
    /// </summary>
    static object?[] WithSuit(TestGame game)
    {
        for (int part = 1; part <= PieceRow.LastPart; part++) game.Rework(part, piece => piece.Strengthened = 7);
        return [];
    }

    /// <summary>
    /// Rework returns the client's new EquipInfo, so callers can pass it or its Pid straight on.
    /// </summary>
    static EquipInfo Upgraded(TestGame game) => game.Rework(PieceRow.Weapon, piece =>
    {
        piece.Strengthened = 7;
        piece.Refined = 14;
        piece.Maker = "Luo";
        piece.MakeType = 2;
        piece.Washed = [new(Stat.Hit, 12), new(Stat.MaxHP, 200), new(Stat.Fighting, 272)];
    });
}
