/*
 * Lists samples of the smith's pages, the windows with their ranges and the god weapons. Washed
 * prepares the pages that compare something, and After leads a screen on to a later state by paths
 * inside it. Samples that share a UI type are told apart by Name.
 */
using Server;
using Tests.Screens;
using static EnumEquipOperateUIType;

namespace Tests.ClientRoom.Features.Equipment;

/// <summary>The smith's pages with something to compare, their ranges, and the god weapons.</summary>
public sealed class UpgradeScreens : Samples
{
    public override IEnumerable<Sample> All =>
    [
        new Sample(EnumUIType.EquipOperateUI, game => Washed(game, Wash)).After("BtnWash") with { Name = "Wash" },
        new Sample(EnumUIType.EquipOperateUI, game => Washed(game, Inherit))
            .After("Pick") with { Name = "Inherit", Allows = ["selectPanel"] },
        new Sample(EnumUIType.EquipOperateUI, game => Washed(game, Inherit))
            .After("Pick", "candidates/ScrollView/View/Cells/0") with { Name = "Heir" },
        new(EnumUIType.EquipWashDetailUI, 1104),
        new(EnumUIType.EquipForgeDetailUI, _ => [EquipForgePrototype.All[0]]),
        new(EnumUIType.EquipRebuildDetailUI, _ => [Smithy.WornOn(PieceRow.Weapon).Row()]),
        new Sample(EnumUIType.GodWeaponUI).After("BtnAllUp"),
        new Sample(EnumUIType.GodWeaponUI).After("sv/View/Cells/1") with { Name = "GodWeaponUI-second" },
        new Sample(EnumUIType.GodWeaponUI).After("sv/View/Cells/2") with { Name = "GodWeaponUI-third" },
        new(EnumUIType.GodWeaponSkillUI, _ => [GodWeaponPrototype.Of(106), GodWeaponModule.GetSkills(1)[1]]),
    ];

    /// <summary>
    /// Prepares both sides of a comparison and returns the page as the only parameter for opening.
    /// </summary>
    static object?[] Washed(TestGame game, EnumEquipOperateUIType page)
    {
        // The list replaces whatever was washed before; one attribute is locked, so that state is
        // seen too.
        game.Rework(PieceRow.Weapon, piece => piece.Washed =
            [new(Stat.MaxHP, 84, Locked: true), new((Stat)3009, 35), new((Stat)3016, 21), new(Stat.Hit, 7), new(Stat.Fighting, 532)]);
        // A second weapon, 1102 for profession 1, goes into the bag with values of its own, so
        // that there is a piece to compare with.
        game.PutInBag(game.Me.Role.Profession * 1000 + 102, piece => (piece.Strengthened, piece.Refined) = (5, 8));
        return [page];
    }
}
