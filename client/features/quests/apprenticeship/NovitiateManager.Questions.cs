using Engine.UI;
using static EnumNovitiateLevelType;
using static LangStringDefine;

/// <summary>The questions that begin and end an apprenticeship.</summary>
public sealed partial class NovitiateManager
{
    object? lastQuestion;

    int[] _listMsgDisciple => field ??= Levels(EnumSystemIntParam.NovitiateMsgLevelDisciple);

    int[] _listMsgTecher => field ??= Levels(EnumSystemIntParam.NovitiateMsgLevelTeacher);

    /// <summary>The player's one team mate. Without such a team he is told so.</summary>
    public static TeamMember? GetOtherMember(EnumNovitiateLevelType type)
    {
        var members = TeamModule.Instance.CurrentTeamMemberList;
        if (members.Count == 2) return members.FirstOrDefault(member => member.PlayerID != EntityManager.UserId);
        MessageTipsManager.ShowMessage(members.Count == 0 && type == Disciple ? Novitiate_Team_NULL_Disciple : Novitiate_Team_Number_Error);
        return null;
    }

    public static bool CanGraduate(int lv, bool showTips)
    {
        if (Levels(EnumSystemIntParam.NovitiateGraduateRegion) is not [var least, var beyond])
        {
            LogCtrl.Error($"  Convert Error   {SystemPrototype.GetStringParam((int)EnumSystemIntParam.NovitiateGraduateRegion)}");
            return false;
        }
        bool fits = least <= lv && lv < beyond;
        if (!fits && showTips) MessageTipsManager.ShowMessage(Novitiate_Disciple_Region);
        return fits;
    }

    /// <summary>At some levels, who has no partner is asked to look for one.</summary>
    public void RefreshLevelType(EnumNovitiateLevelType type, int lv)
    {
        if (!IsOpen(showTip: false)) return;
        if (type == Teacher && _listMsgTecher.Contains(lv)) Advise(type, Novitiate_Need_Disciple, OpenSocialUI);
        if (type == Disciple && _listMsgDisciple.Contains(lv)) Advise(type, Novitiate_Need_Teacher, GoToNpc);
    }

    public void TakeAsMaster()
    {
        if (GetOtherMember(Teacher) is not { } partner) return;
        if (HasCountDwonTime()) MessageTipsManager.ShowMessage(Novitiate_CD_Teacher);
        else if (!FriendManager.IsFriend(EnumFriendType.Friend, partner.PlayerID)) MessageTipsManager.ShowMessage(Novitiate_Is_Friend);
        else AskBriefly(Novitiate_Sure_Disciple, partner.NickName, () => NovitiateModule.SendMsgCGTakeAsMaster(partner.PlayerID));
    }

    public void PushApplyMsg(long masterID, string masterName) => AskAfterFight(Novitiate_Sure_Teacher, masterName,
        yes: () => NovitiateModule.SendMsgCGApplyChoice(accepts: true, masterID),
        no: () => NovitiateModule.SendMsgCGApplyChoice(accepts: false, masterID));

    public void DiscipleGraduateForTeacher()
    {
        if (GetOtherMember(Teacher) is { } partner && CanGraduate(partner.Level, showTips: true))
            AskBriefly(Novitiate_Box_Graduate_Teacher, partner.NickName, () => NovitiateModule.SendMsgCGGraduate(partner.PlayerID));
    }

    public void DiscipleGraduateForDisciple(string masterName) => AskAfterFight(Novitiate_Box_Graduate_Disciple, masterName,
        yes: () => NovitiateModule.SendMsgCGGraduateChoice(agrees: true),
        no: () => NovitiateModule.SendMsgCGGraduateChoice(agrees: false));

    public void ShowDeleteDisciple() => Screens.OpenMutexUI(EnumUIType.Panel_NovitiateDeleteUI);

    /// <param name="action">Hears whether the player went through with it.</param>
    public void DeleteDisciple(NovitiateInfo? info, Action<bool> action)
    {
        if (info is null || !IsEquipCurrentType(Teacher)) return;
        AskToPart(info, no: () => action(false), yes: () =>
        {
            NovitiateModule.SendMsgCGDelPupil(info.PlayerID);
            action(true);
        });
    }

    public void DeleteTeacher()
    {
        if (!IsEquipCurrentType(Disciple)) return;
        if (GetRealDatas(Disciple) is [var master, ..]) AskToPart(master, NovitiateModule.SendMsgCGDelMaster);
        else LogCtrl.Error(" Teacher Is Null ");
    }

    void Advise(EnumNovitiateLevelType type, int text, Action yes) =>
        PopUps.Ask(Unasked.News, () => AskBriefly(text, "", yes), isNews: () => GetCurrentType() == type && GetRealDatas(type).Count == 0);

    static int[] Levels(EnumSystemIntParam setting) =>
        [.. SystemPrototype.GetStringParam((int)setting).Split(',', '，').Where(piece => int.TryParse(piece, out _)).Select(int.Parse)];

    static void OpenSocialUI() => SocialUI.Open(EnumSystemOpen.Social_Novitiate);

    static void GoToNpc()
    {
        if (TeamModule.Follows && !TeamModule.Instance.IsCaptain) OpenSocialUI();
        else RunBusinessManager.FindNpc(SystemPrototype.GetStringParam((int)EnumSystemIntParam.FindNovitiateNpc));
    }

    /// <summary>Of several questions that wait, only the last is asked.</summary>
    void AskAfterFight(int text, string master, Action yes, Action no)
    {
        object mine = lastQuestion = new();
        PopUps.Ask(Unasked.FromGame, () => mine == lastQuestion ? AskBriefly(text, master, yes, no) : null);
    }

    static MessageBox? AskBriefly(int text, string name, Action yes, Action? no = null) =>
        Question.AskBriefly(GetString(text, Markup.Literal(name)), yes, no);

    static void AskToPart(NovitiateInfo partner, Action yes, Action? no = null) =>
        Question.Ask(Lang.Novitiate_Force_Delete_Disciple.With(Markup.Literal(partner.Name)), yes, no);

    bool IsEquipCurrentType(EnumNovitiateLevelType type)
    {
        if (GetCurrentType() != type) LogCtrl.Error($"{type} Error.  CurrentType {GetCurrentType()}");
        return GetCurrentType() == type;
    }
}
