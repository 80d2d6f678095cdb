/// <summary>A deed of the menu that is about another player. Parameter: his id.</summary>
public abstract class PlayerBF : ButtonFunctionBase
{
    protected long? PlayerId => buttonFunctionParams is [long id, ..] ? id : null;

    protected abstract void Do(long playerId);

    protected override bool CanShowButton() => PlayerId != EntityManager.UserId;

    protected override bool CanClickButton() => true;

    protected sealed override void OnDoFunction()
    {
        base.OnDoFunction();
        if (PlayerId is { } id) Do(id);
    }
}
