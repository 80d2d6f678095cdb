/*
 * Moves between two states: the pet as it stands, and the outcome of a training that isn't saved
 * yet. ShowPet draws the first and then asks PetModule for the last result; a PET_TRAIN_SHOW
 * notification that carries one draws the second. The save button's visibility marks the second
 * state, and newScore counts only while it is visible. Training and saving both ask the player
 * first when the stronger of pet and outcome would be lost.
 */
using Engine.UI;
using CostItem = CostItemHelper.CostItem;

/// <summary>The page on which the player trains his pet, and saves the outcome if he likes it.</summary>
public sealed class PetTrainUI : PetPageBase
{
    /// <summary>
    /// Both the factor for the cost and the value by which Train recognises the request for many.
    /// </summary>
    const int manyTimes = 20;
    const int offersMany = 3014;        // setting

    [Child("header")] readonly PetHeader header = null!;
    [Child("last")] readonly Node goLast = null!;
    [Child("last/grow/value")] readonly Label lblLeftCZ = null!;
    [Child("last/score/value")] readonly Label lblLeftPF = null!;
    [Child("new")] readonly Node goNew = null!;
    [Child("new/grow/value")] readonly Label lblRightCZ = null!;
    [Child("new/score/value")] readonly Label lblRightPF = null!;
    [Child("new/score/up")] readonly Node goScoreUp = null!;
    [Child("new/score/down")] readonly Node goScoreDown = null!;
    [Child("new/grow/up")] readonly Node goGrowUp = null!;
    [Child("new/grow/down")] readonly Node goGrowDown = null!;
    [Child("gd")] readonly Grid rightList = null!;
    [Child("GridCost")] readonly CommonIcon gdCost = null!;
    [Child("wash")] readonly Button btnWash = null!;
    [Child("wash20")] readonly Button btnWash20 = null!;
    [Child("save")] readonly Button btnSave = null!;

    long newScore;

    protected override void OnWake()
    {
        btnWash.OnSingleClick(() => btnWash_Click(1));
        btnWash20.OnSingleClick(() => btnWash_Click(manyTimes));
        btnWash20.Node.Active = SystemPrototype.GetIntParam(offersMany) != 0;
        btnSave.OnClick(btnSave_Click);
        ListenWhileShown(NotificationNames.PET_TRAIN_SHOW, handleTrainShow);
        ListenWhileShown(NotificationNames.PET_REFRESH_RED_POINT, ShowPet);
    }

    protected override void OnShown()
    {
        PetManager.TrainCost.ShowIn(gdCost);
        ShowPet();
    }

    void btnWash_Click(int times)
    {
        var each = PetManager.TrainCost;
        // Checks the cost of the whole batch: at 3 items for one training, twenty need 60.
        if (!CostItem.Of(each.boundItemId, each.unboundItemId, each.num * times).Check()) return;
        // The refusals come before the question, so he is asked only about a training that can go
        // ahead.
        if (Manager.IsTrainFull()) MessageTipsManager.ShowMessage(LangStringDefine.PetTrainFull);
        else if (!Manager.CheckWashTime()) return;
        else if (btnSave.Node.Active && newScore > Manager.FightScore) Question.Ask(LangStringDefine.PetDropStronger, () => Train(times));
        else Train(times);
    }

    static void Train(int times)
    {
        // Noted at sending, so after a question the time runs from his answer and not from the
        // click.
        Manager.LastWashTime = Clock.Time;
        PetModule.SendTrain(often: times == manyTimes);
    }

    /// <summary>
    /// From 100 to 130 it reads "130 (+30)" with the up mark, from 100 to 90 just "90" with the
    /// down mark; equal totals show neither mark.
    /// </summary>
    static void ShowTotal(Label total, Node up, Node down, long now, long then) =>
        (total.Text, up.Active, down.Active) = (then > now ? $"{then} (+{then - now})" : $"{then}", then > now, then < now);

    void ShowPet()
    {
        header.Show(Manager.Pet);
        initLeft();
        // Has to follow initLeft, which hides the outcome and would cover a result that had
        // already been drawn.
        PetModule.Instance.GetLastTrainResult();
        Window.ShowPetModel(Manager.Pet.Form);
    }

    /// <summary>The pet as it is.</summary>
    void initLeft()
    {
        (goLast.Active, goNew.Active, btnSave.Node.Active) = (true, false, false);
        (lblLeftCZ.Text, lblLeftPF.Text) = ($"{Manager.GrowNum}", $"{Manager.FightScore}");
        rightList.Show(PetData.Talents, (PetTalentItem row, int talent) =>
        {
            row.Key = talent;
            row.RefreshCurrent();
        });
    }

    void handleTrainShow(Notification notification)
    {
        if (notification.Content is not GCPetTrainResult result) return;
        goLast.Active = false;
        goNew.Active = true;
        btnSave.Node.Active = true;
        newScore = result.FightScore;
        ShowTotal(lblRightPF, goScoreUp, goScoreDown, Manager.FightScore, result.FightScore);
        ShowTotal(lblRightCZ, goGrowUp, goGrowDown, Manager.GrowNum, result.PetGrow);
        rightList.Show(PetData.Talents, (PetTalentItem row, int talent) =>
        {
            // These values are changes, which RefreshNew adds to the present talent, whereas the
            // score and growth above are totals. A talent missing from the result is logged and
            // drawn with a change of 0.
            var change = result.attrsList.FirstOrDefault(one => one.Key == talent);
            if (change is null) LogCtrl.Debug("没有找到KEY：" + talent);
            row.RefreshNew(change?.Value ?? 0);
        });
    }

    void btnSave_Click()
    {
        if (newScore >= Manager.FightScore) PetModule.SendKeepTraining();
        else Question.Ask(LangStringDefine.PetSaveWeaker, PetModule.SendKeepTraining);
    }
}
