using Engine.UI;

/// <summary>One of several things that the player can become: the part "choiceCard". What he is already has no button.</summary>
public abstract class ChoiceCard : Component
{
    [Child("icon")] readonly Picture icon = null!;
    [Child("IconName")] readonly Picture emblem = null!;
    [Child("name")] readonly Label title = null!;
    [Child("desc")] readonly Label desc = null!;
    [Child("selectBtn")] readonly Node button = null!;
    [Child("current")] readonly Node current = null!;
    [Child("select")] readonly Node select = null!;

    public bool Selected { get => select.Active; set => select.Active = value; }

    protected void Show(BasePrototype row, string emblemName, bool isOwn, Action chosen)
    {
        Utilities.SetItemIcon(icon, row.Icon, makePix: false);
        Utilities.SetItemIcon(emblem, emblemName, makePix: false);
        (title.Text, desc.Text) = (row.Name, row.Desc);
        (current.Active, button.Active, Selected) = (isOwn, !isOwn, false);
        button.OnClick(chosen);
        UIExtraManager.SetButtonEventHandlerSign($"{row.PrototypeId}", button);     // so that the guide can point at it
    }

    protected static void Ask(int question, BasePrototype row, Action yes) =>
        Question.Ask(LangStringDefine.GetString(question, row.Name), yes);
}
