using Engine.UI;

/// <summary>A siege that the player may enter, and on which side.</summary>
public sealed class FortressEnterItem : Component, ICell<JoinFortWarMsg>
{
    [Child("side")] readonly Label LblFightType = null!;
    [Child("enter")] readonly Button BtnEnter = null!;

    public void Show(JoinFortWarMsg siege)
    {
        Node.Get<FortRow>()!.Show(FortressPrototype.Of(siege.FortWarId));
        LblFightType.Text = siege.Type != 0 ? Lang.SiegeAttack : Lang.SiegeDefend;
        BtnEnter.OnClick(() =>
        {
            if (TeamModule.Instance.IsInTeam) Question.Ask(LangStringDefine.SiegeLeavesTeam, Enter);
            else Enter();
        });

        void Enter() => FortressModule.Instance.SendEnterFort(siege.FortWarId);
    }
}
