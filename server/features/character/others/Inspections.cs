namespace Server;

/// <summary>Somebody looks at this character, who may be away. Features add what they keep of him: gear, gems, a pet.</summary>
public sealed record Inspected(GCViewOtherPlayerResult View) : Deed;

/// <summary>Shows a player all about another of his realm, but for the purse.</summary>
sealed class Inspections : Feature
{
    [On]
    void View(Player player, CGViewOtherPlayerMsg wish)
    {
        var other = Need(Server.Players.Character(player.Realm, wish.PlayerID), Texts.Friend_Unknown);
        var view = new GCViewOtherPlayerResult { CharacterObjs = Record(other), Identity = other.Kept<Identity>().Camp };
        if (view.Identity != 0) view.IdentityEquip = Get<IdentityOutfits>().Record(other);
        other.Did(new Inspected(view));
        player.Send(view);
    }

    static PBCharacterInfo Record(Player other)
    {
        var own = other.Record(viewer: other);
        var shown = new PBCharacterInfo
        {
            ObjId = own.ObjId, CharName = own.CharName, ChangeEquipInfo = own.ChangeEquipInfo, WarGroupName = own.WarGroupName,
        };
        foreach (var number in own.charAttrList.Where(number => !Purse.Holds((Stat)number.Key))) shown.AddCharAttr(number);
        foreach (var number in own.pbAttrList.Where(number => !Purse.Holds((Stat)number.Key))) shown.AddPbAttr(number);
        return shown;
    }
}
