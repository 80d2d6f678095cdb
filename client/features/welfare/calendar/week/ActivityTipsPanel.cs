/// <summary>The details of one activity of the week's plan.</summary>
public sealed class ActivityTipsPanel : WindowUI
{
    [Child("infoUI")] readonly ActivityInfoUI details = null!;

    protected override bool ClosesOnClickBeside => true;

    public override void SetUI(object?[] uiParams)
    {
        if (uiParams is [var row]) details.Refresh(row as ActivityPrototype);
        else Close();
    }
}
