using Engine.UI;

/// <summary>A key with a digit.</summary>
public sealed class Lable_Num : Component
{
    public string GetLabContent() => Node.Find("Label")?.Get<Label>()?.Text ?? "";
}
