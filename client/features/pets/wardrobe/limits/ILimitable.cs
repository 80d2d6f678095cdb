/// <summary>A condition for unlocking something. As a text it says what it asks for.</summary>
public interface ILimitable
{
    int GetLimitType();

    /// <summary>True while it is not met.</summary>
    bool IsLimit();

    void ShowTips();
}
