using Server;
using Tests.Screens;

namespace Tests.ClientRoom.Features.Story;

public sealed class ApprenticeScreens : Samples
{
    protected override bool HasResidents => true;

    public override IEnumerable<Sample> All =>
    [
        new("Alone", game => game.OpenApprentices()) { KeepsToPage = true },
        new("Progress", game =>
        {
            game.EnrolWithCandidate();
            game.Pass(65);
            game.Click(game.OpenApprentices(), "nodeLeft/view/View/Cells/0");
        }) { KeepsToPage = true },
        new(EnumUIType.Panel_NovitiateDeleteUI),
        new("Graduated", game =>
        {
            game.OnServer(me => (me.Role.Level, me.Kept<Apprenticeship>().HasGraduated) = (22, true));
            game.LeaveAndReturn();
            game.OpenApprentices();
        }) { KeepsToPage = true },
    ];
}
