using Engine.UI;

/// <summary>Tells the player of something new, and offers the one thing to do with it. After a while it closes itself.</summary>
public abstract class NewThingUI : WindowUI
{
    [Child("button")] readonly Button _adomBtn = null!;
    [Child("desLabel")] protected readonly Label _desLabel = null!;

    protected abstract float SecondsOpen { get; }

    /// <summary>What the button does before the pop-up closes.</summary>
    protected abstract void Act();

    protected override Backdrop Backdrop => Backdrop.None;

    public override void OnLoad()
    {
        _adomBtn.OnClick(() =>
        {
            Act();
            Leave();
        });
        After(SecondsOpen, CloseByItself);      // ends with this pop-up, so it never closes a later one
    }

    protected override void OnCloseClicked() => Leave();

    /// <summary>Whoever has the mouse on it gets as long again: his click would reach the world behind it.</summary>
    void CloseByItself()
    {
        if (Node.Holds(Pointers.Hovered)) After(SecondsOpen, Leave);
        else Leave();
    }

    /// <summary>What he does in this moment is still meant for it.</summary>
    void Leave()
    {
        Close();
        Intent.Uncovered();
    }
}
