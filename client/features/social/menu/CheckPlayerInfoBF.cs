/// <summary>Looks at another player's gear and numbers.</summary>
public sealed class CheckPlayerInfoBF : PlayerBF
{
    protected override void Do(long playerId) => CharacterModule.SendMsgCGViewOtherPlayerMsg(playerId);
}
