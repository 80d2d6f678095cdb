/// <summary>Players, with their portraits.</summary>
public static partial class UIItemFreshUtility
{
    /// <summary>
    /// Nothing is reset, so parts other than these five keep their state, and a missing member
    /// leaves the former one on show.
    /// </summary>
    public static void FreshUITeamMember(UIItemNormalScr? slot, TeamMember? member)
    {
        if (slot == null || member is null) return;
        SetPerson(slot, Portraits.Of(member.ProfessionId, member.Sex), member.NickName);
        slot.SetScrMemberInfo(EItemInfoType.Icon2, true, SystemPrototype.GetIdentityIcon(member.IdentityId));
        slot.SetScrMemberInfo(EItemInfoType.Lv, true, $"{member.Level}");
    }

    /// <param name="colour">Of the portrait.</param>
    public static void RefreshFriend(UIItemNormalScr? slot, FriendInfo? info, EnumIconColor colour = EnumIconColor.Normal)
    {
        const int identities = 4;       // a group of attack modes
        if (slot == null) return;
        // Resetting before the check on info makes a missing friend an empty slot. It also hides
        // Icon2 and the other parts that the steps below may leave alone.
        slot.Reset();
        if (info is null) return;
        // When the sex isn't known, the portrait is chosen by profession alone.
        string portrait = info.HasSex ? Portraits.Of(info.Profession, info.Sex) : Portraits.Sign(info.Profession);
        slot.SetScrMemberInfo(EItemInfoType.Icon, true, portrait, colour);
        slot.SetScrMemberInfo(EItemInfoType.Name, true, info.Name);
        slot.SetScrMemberInfo(EItemInfoType.Lv, true, $"{info.Level}");
        slot.SetScrMemberInfo(EItemInfoType.Num, true, FriendModule.Instance.GetValue(info));
        // Only switched on or off: without a value the part keeps the picture or text it has.
        slot.SetScrMemberInfo(EItemInfoType.Tag, FriendManager.IsFriend(EnumFriendType.Friend, info.PlayerID));
        // A missing row fails this pattern as well, so Icon2 then stays hidden from the reset.
        if (PkModePrototype.Of(info.Identity) is { group: identities })
            slot.SetScrMemberInfo(EItemInfoType.Icon2, true, SystemPrototype.GetIdentityIcon(info.Identity));
    }

    /// <param name="lastOnline">Milliseconds since 1970.</param>
    public static void RefreshFriend(UIItemNormalScr? slot, string portrait, string name, string level, int onlineFlag, long lastOnline)
    {
        if (slot == null) return;
        slot.Reset();
        SetPerson(slot, portrait, name);
        slot.SetScrMemberInfo(EItemInfoType.Lv, true, level);
        // Exactly 1 counts as online; with any other flag the text is made from the last time
        // online.
        slot.SetScrMemberInfo(EItemInfoType.Num, true, onlineFlag == 1
            ? Lang.Online
            : Since(lastOnline));
    }

    public static void RefreshNovitiate(UIItemNormalScr? slot, NovitiateInfo? info)
    {
        // Returns before anything is reset, so a missing entry keeps the slot's former content,
        // unlike a missing FriendInfo in RefreshFriend. A missing slot is caught in the call
        // below.
        if (info is null) return;
        string portrait = Portraits.Sign(info.Capper);
        RefreshFriend(slot, portrait, info.Name, $"{info.Level}", info.OnlineFlag, info.LastLoginTime);
    }

    /// <summary>
    /// A missing player leaves the slot emptied.
    /// </summary>
    public static void RefreshCharacter(UIItemNormalScr? slot, PlayerEntity? player)
    {
        if (slot == null) return;
        slot.Reset();
        if (player is null) return;
        SetPerson(slot, player.HeadIcon, player.entityName);
        // Here the tag carries a number as its value, whereas for a friend it is a bare mark.
        slot.SetScrMemberInfo(EItemInfoType.Tag, true, $"{player.GetIntAttribute((int)EnumAttributeType.TeacherValue)}");
    }

    static void SetPerson(UIItemNormalScr slot, string portrait, string name)
    {
        slot.SetScrMemberInfo(EItemInfoType.Icon, true, portrait);
        slot.SetScrMemberInfo(EItemInfoType.Name, true, name);
    }

    /// <summary>
    /// A time of 0 or less can't be measured from, so the text is then "1" followed by the words
    /// for minutes ago.
    /// </summary>
    static string Since(long time) => time > 0 ? TimeManager.Instance.GetTimeDiff(time) : $"1{Lang.MinuteAgo}";
}
