using com.quarn.common.message;
using Server;
using Tests.Screens;

namespace Tests.ClientRoom.Features.WarGroups;

public sealed class WarGroupScreens : Samples
{
    public override IEnumerable<Sample> All =>
    [
        Sample.Of(EnumUIType.WarGroupApplyPanel, game =>
        {
            Depart(game);
            game.OnServer(me =>
            {
                foreach (int flag in Enumerable.Range(1, 8 - game.Groups().All(me.Realm).Count()))
                    game.Groups().Found(game.Stranger($"Yun Changfeng{flag}"), $"Crescent Spring{flag}", "Come and go as you like.", flag);
            });
            WarGroupFinder.Instance.ShowWarGroupUI();
        }),
        new Sample(EnumUIType.WarGroupSendApplyUI, new List<long> { 1 }),
        Member(EnumUIType.WarGroupPanel),
        new("WarGroupApplicants", game =>
        {
            Belong(game);
            game.OnServer(
                me => game.Groups().Of(me)!.Applicants = [new(game.Stranger("Mi Tuoling").Id, 12400, "I have walked alone too long.")]);
            var window = game.OpenWarGroup();
            game.Click(window, "memberTab");
            game.Click(window, "applyListBtn");
            game.Pass(1);
        }),
        Member(EnumUIType.WarGroupRenamePanel),
        Member(EnumUIType.WarGroupModifyDecalaraPanel),
        Member(EnumUIType.WarGroupPosPanel),
        Member(EnumUIType.WarGroupPosSettingPanel),
        Member(EnumUIType.WarGroupBuildSetSkillPanel, Teach),
        Sample.Of(EnumUIType.WarGroupHistoryPanel, game =>
        {
            Belong(game);
            WarGroupModule.SendGetWarGroupInfoRequest(WarGroupModule.EGetWargroupInfoType.History);
        }),
        new("WarGroupOfferingsLog", game =>
        {
            Belong(game);
            foreach (int offering in (int[])[1, 2]) NetManager.Instance.Send(new CGWarGroupSacrificeMsg { TempId = offering });
            WarGroupModule.SendGetWarGroupInfoRequest(WarGroupModule.EGetWargroupInfoType.Sacrifice);
        }),
        new("WarGroupSkills", game =>
        {
            Teach(game);
            UIControlCenter.UIManager.OpenMutexUI(EnumUIType.Panel_SkillLearnUI, ["3"]);
        }),
    ];

    static Sample Member(EnumUIType screen, Action<TestGame>? comes = null) => Sample.Of(screen, game =>
    {
        (comes ?? Belong)(game);
        game.OpenWarGroup();
        UIControlCenter.UIManager.OpenMutexUI(true, screen);
    });

    static void Belong(TestGame game)
    {
        if (EntityManager.User!.warGroupId < 1) game.JoinWarGroup(others: 11);
    }

    /// <summary>His group has learned all of one drill, can't pay for the next step of another, and has begun none of the rest.</summary>
    static void Teach(TestGame game)
    {
        Belong(game);
        game.OnServer(me =>
        {
            var group = game.Groups().Of(me)!;
            (group.Skills[1], group.Skills[2], group.SkillPoints) = (110, 204, 1);
            game.Groups().Tell(me);
        });
        game.Pass(1);
    }

    static void Depart(TestGame game)
    {
        game.OnServer(me =>
        {
            if (game.Groups().Of(me) is { } group) game.Groups().Release(group, me);
        });
        game.Until(() => EntityManager.User!.warGroupId < 1);
    }
}
