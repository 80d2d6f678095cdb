using Engine.UI;

/// <summary>One entry of an NPC's menu.</summary>
[Control("NPCDialogue_Item")]
public sealed class NPCDialogueMenuItem : Component
{
    [Child("Item_Button")] readonly Button BtnItem = null!;
    [Child("Item_Button/Content_Label")] readonly Label content = null!;

    /// <param name="sign">By this the novice guide finds the button.</param>
    public void SetContent(InteractConditionBase option, int sign)
    {
        content.Text = option.InteractData.Name;
        BtnItem.OnClick(() => InteractManager.Instance.SelectInteractivePrototype(option));
        UIExtraManager.SetButtonEventHandlerSign($"{sign}", BtnItem.Node);
    }
}
