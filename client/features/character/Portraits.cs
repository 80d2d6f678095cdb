/// <summary>Which picture stands for a player in a list.</summary>
public static class Portraits
{
    public static string Of(int profession, int sex) =>
        CharacterHelp.Instance.GetProfessionProType(sex, profession)?.Icon ?? SystemPrototype.GetProfessionHeadIconByType(profession);

    /// <summary>For messages that don't tell the sex: a stranger gets his profession's sign, not a face that may be wrong.</summary>
    public static string OfPlayer(long playerId, int profession) =>
        KnownSex(playerId) is { } sex ? Of(profession, sex) : SystemPrototype.GetProfessionData(profession)?.strangerIcon ?? "";

    static int? KnownSex(long playerId) =>
        (EntityManager.IsUser(playerId) ? EntityManager.User : EntityManager.Instance.GetEntity(playerId) as PlayerEntity)?.sex
        ?? TeamModule.GetMember(playerId)?.Sex
        ?? FriendManager.GetFriendModule()?.GetFriendInfo(FriendManager.GetFriendType(playerId), playerId)?.Sex;
}
