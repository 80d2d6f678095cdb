using com.quarn.common.message;
using Server;

namespace Tests.ClientRoom.Features.Equipment;

/// <summary>What the tests of equipment have in common.</summary>
public static class Smithy
{
    public const int Whetstone = 25001, Ward = 25003, Sand = 25004, Charm = 25005;

    public static EquipNewTips? Offer => Screen<EquipNewTips>(EnumUIType.NewEquipTipsUI);

    public static T? Screen<T>(EnumUIType type) where T : class => UIControlCenter.UIManager.GetUI<T>(type);

    public static EquipInfo? WornOn(int part) => EquipModule.Instance.GetPartEquip((EnumEquipPartType)part);

    /// <summary>Changes a worn piece on the server, and waits until the client has heard of it.</summary>
    public static EquipInfo Rework(this TestGame game, int part, Action<Piece> change)
    {
        var before = WornOn(part);
        game.OnServer(me =>
        {
            var piece = me.Kept<Worn>().Pieces[part];
            change(piece);
            me.Server.Features.Get<Server.Equipment>().Changed(me, piece, PieceAction.Wash);
        });
        game.Until(() => !ReferenceEquals(WornOn(part), before));
        return WornOn(part)!;
    }

    /// <summary>Gives the player a piece that was worked on.</summary>
    public static void PutInBag(this TestGame game, int id, Action<Piece> change)
    {
        game.OnServer(me =>
        {
            var stack = Bag.Make(me, new(EnumBID.Equip, id, 1));
            change(stack.Piece!);
            stack.Piece!.Rate(me.Server.Tables);
            me.Kept<Bag>().PutIn(me, stack, GoodsSource.Normal);
        });
        game.Pass(.3);
    }
}
