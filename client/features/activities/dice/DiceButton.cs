/*
 * Shows one roll button and what would pay for its rolls. Init sets the caption and the press
 * handler, while ShowCost asks the logic anew at each call and stores no price.
 */
using Engine.UI;

/// <summary>A button that rolls the die, with what pays for it: the part "diceButton".</summary>
public sealed class DiceButton : Component
{
    [Child("button")] readonly Button button = null!;
    [Child("button/Label")] readonly Label caption = null!;
    [Child("labCost")] readonly Label labCost = null!;
    [Child("price")] readonly MoneyTemplateUI price = null!;

    public void Init(string text, Action pressed)
    {
        Cells.BindHidden(Node);
        caption.Text = text;
        button.OnClick(pressed);
    }

    public void ShowCost(PreferenceLogicGrid logic, int rolls)
    {
        var costType = logic.CostOf(rolls);
        labCost.Text = costType == RollCost.Free ? Lang.Dice_FreeRoll : logic.GetCostButton(rolls);
        price.Node.Active = costType == RollCost.Money;
        // The price covers all the rolls of the button: at 20 for one, ten rolls show 200.
        if (price.Node.Active && logic.Main.GetCostReward(rolls) is var cost) price.Show((EnumAttributeType)cost.ID, cost.Count);
    }
}
