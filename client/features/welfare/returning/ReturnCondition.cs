/// <summary>What a return reward asks for. One of an unknown kind always holds, and says nothing.</summary>
public readonly record struct ReturnCondition(int Kind, int Threshold, int TextId)
{
    const int level = 1, liveness = 2, charge = 3, loginDays = 4;

    public bool Holds => Value is not { } value || value >= Threshold;

    public string Text => Kind switch
    {
        level => Say(Threshold),
        charge => Say(Value, Threshold),
        liveness or loginDays => Say(Value),
        _ => "",
    };

    int? Value => Kind switch
    {
        level => EntityManager.User?.level ?? 0,
        liveness => ActivityManager.Instance.CurrentLiveness,
        charge => GiftModule.Instance.ReturnCharge,
        loginDays => GiftModule.Instance.ReturnLoginDays,
        _ => null,
    };

    string Say(params object?[] numbers) => Utilities.FormatFailReturnOrigin(BasePrototype.GetString(TextId), numbers);
}
