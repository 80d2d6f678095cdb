using com.quarn.common.message;
using Engine;
using Server;

namespace Tests.ClientRoom.Features.Story;

/// <summary>The way to an apprenticeship with a resident.</summary>
static class ApprenticeSteps
{
    public const int Enrol = 16301, Graduate = 16302, FindMaster = 16305, Dismiss = 16307, Leave = 16308;

    public static List<NovitiateInfo> Partners => NovitiateManager.Instance.GetRealDatas(NovitiateManager.Instance.GetCurrentType());

    /// <summary>Steps before the old master, and clicks the option of that row.</summary>
    public static void AskMaster(this TestGame game, int option)
    {
        const int master = 16301;
        game.StandBefore(master);
        game.Choose(master, PrototypeManager.Instance.GetPrototype<NpcInteractivePrototype>(option)!.Name);
    }

    /// <summary>Says yes to the next question that counts down.</summary>
    public static void Agree(this TestGame game)
    {
        game.Until(() => Node.FindComponent<MessageBoxCountDown>() is not null, seconds: .1f);
        game.Frames(30);
        game.Click(Node.FindComponent<MessageBoxCountDown>()!, "Confire");
        game.Frames(30);
    }

    /// <summary>Befriends the first resident who would suit, and takes him into a team of two.</summary>
    public static void TeamUpWithCandidate(this TestGame game)
    {
        game.OnServer(me =>
        {
            var (teams, mate) = (game.Server.Features.Get<Teams>(), game.Server.Features.Get<Apprenticeships>().Candidates(me).First());
            teams.Admit(teams.Found(me, Team.NoTarget), mate);
            if (!game.Server.Features.Get<Friends>().AreFriends(me, mate.Id)) me.Ask(new CGAddFriend { PlayerID = mate.Id });
        });
        game.Pass(1);
    }

    public static void EnrolWithCandidate(this TestGame game)
    {
        game.TeamUpWithCandidate();
        game.AskMaster(Enrol);
        game.Agree();
        game.Until(() => Partners.Count > 0, seconds: .1f);
    }

    public static SocialUI OpenApprentices(this TestGame game) =>
        game.Open<SocialUI>(EnumUIType.Panel_SocialUI, (int)EnumSystemOpen.Social_Novitiate);
}
