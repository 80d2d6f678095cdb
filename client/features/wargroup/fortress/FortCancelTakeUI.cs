using Engine.UI;

/// <summary>Lets a war group that holds too many forts give one up.</summary>
public sealed class FortCancelTakeUI : WindowUI
{
    [Child("Grid")] readonly CellList ls = null!;
    [Child("ok")] readonly Button ok = null!;
    [Child("cancel")] readonly Button cancel = null!;

    FortressPrototype? chosen;

    public override void OnLoad()
    {
        this.Follow(ShowForts, NotificationNames.MAP_REFRESH_WORLD);
        cancel.OnClick(Close);
        ok.OnClick(() =>
        {
            if (chosen is { } fort) Question.Ask(Lang.ConfirmGiveUpFort.With(fort.Name), () => GiveUp(fort));
        });
    }

    void ShowForts()
    {
        ls.Show<FortressPrototype>(FortressModule.Instance.OwnForts, Choose);
        if (ls.SelectedIndex < 0) Choose(null);
    }

    void Choose(FortressPrototype? fort)
    {
        chosen = fort;
        ok.Interactive = fort is not null;
    }

    void GiveUp(FortressPrototype fort)
    {
        FortressModule.SendCancelTakeFort(fort.PrototypeId);
        Close();
    }
}
