using Engine.UI;

/// <summary>Something that raising a building takes, ticked when it is met.</summary>
public sealed class WarGroupBuildLevelUpCondition : Component
{
    [Child("condition")] readonly Label _lbCondition = null!;
    [Child("checkSuccess")] readonly Node _spSuccess = null!;

    public void SetCondition(WarGroupBuildPrototype.LimitUpParse limit)
    {
        _spSuccess.Active = limit.IsCheckPass();
        UIUtility.SetLabelText(_lbCondition, limit.GetDesc(), _spSuccess.Active);
    }
}
