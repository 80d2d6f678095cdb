using Engine.UI;

/// <summary>A condition for unlocking a look, marked while it isn't met.</summary>
public sealed class TransformersLimitItem : Component
{
    [Child("limitName")] readonly Label labelName = null!;
    [Child("sprFlag")] readonly Node sprFlag = null!;

    public void SetItemLimit(ILimitable condition)
    {
        sprFlag.Active = condition.IsLimit();
        labelName.Text = UIUtility.GetConditionStr($"{condition}", !sprFlag.Active);
    }
}
