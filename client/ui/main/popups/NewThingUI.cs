using Engine.UI;

/// <summary>Tells the player of something new, and offers the one thing to do with it. After a while it closes itself.</summary>
public abstract class NewThingUI : BaseUI
{
    [Child("closeBtn")] readonly Button _closeBtn = null!;
    [Child("button")] readonly Button _adomBtn = null!;
    [Child("desLabel")] protected readonly Label _desLabel = null!;

    protected abstract float SecondsOpen { get; }

    /// <summary>What the button does before the pop-up closes.</summary>
    protected abstract void Act();

    public override void OnLoad()
    {
        UIControlCenter.UIManager.Set2Top(Node);
        UIExtraManager.SetButtonEventHandler(_closeBtn, EnumButtonEvent.OnClick, (_, _, _, _) => Close());
        UIExtraManager.SetButtonEventHandler(_adomBtn, EnumButtonEvent.OnClick, (_, _, _, _) =>
        {
            Act();
            Close();
        });
        After(SecondsOpen, Close);      // ends with this pop-up, so it never closes a later one
        base.OnLoad();
    }
}
