using Engine.UI;

/// <summary>A condition of the next stage, ticked when it is met.</summary>
public sealed class PetRefineConditionItem : Component
{
    [Child("desc")] readonly Label LblDesc = null!;
    [Child("mark")] readonly Node GoMark = null!;
    [Child("bg")] readonly Node Bg = null!;

    public void Init(PetCondition limit, bool striped) =>
        (LblDesc.Text, GoMark.Active, Bg.Active) = (limit.Text, limit.IsMet == true, striped);
}
