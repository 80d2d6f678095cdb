using Engine.UI;

/// <summary>Lets a war group that holds too many forts give one up.</summary>
public sealed class FortCancelTakeUI : WindowUI
{
    [Child("Grid")] readonly CellList ls = null!;
    [Child("ok")] readonly Button ok = null!;
    [Child("cancel")] readonly Button cancel = null!;

    FortressPrototype? chosen;
    MessageBox? question;

    public override void OnLoad()
    {
        this.Follow(ShowForts, NotificationNames.MAP_REFRESH_WORLD);
        cancel.OnClick(Close);
        ok.OnClick(() =>
        {
            if (chosen is { } fort) question = Question.Ask(Lang.ConfirmGiveUpFort.With(fort.Name), () => GiveUp(fort));
        });
    }

    void ShowForts()
    {
        ls.Show<FortressPrototype>(FortressModule.Instance.OwnForts, Choose);
        if (ls.SelectedIndex < 0) Choose(null);
        if (FortressPrototype.Of(Param(0, otherwise: 0)) is not { } wanted || FortressModule.Instance.HoldsTooManyFor(wanted)) return;
        Choose(null);
        MessageTipsManager.ShowMessage(LangStringDefine.FortsAreFewEnough);
        Close();
    }

    void Choose(FortressPrototype? fort)
    {
        if (fort != chosen && question != null) question!.CloseMySelf();        // the fort that it is about has been lost
        chosen = fort;
        ok.Interactive = fort is not null;
    }

    void GiveUp(FortressPrototype fort)
    {
        FortressModule.SendCancelTakeFort(fort.PrototypeId);
        Close();
    }
}
