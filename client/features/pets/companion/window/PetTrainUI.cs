using Engine.UI;
using CostItem = CostItemHelper.CostItem;

/// <summary>The page on which the player trains his pet, and saves the outcome if he likes it.</summary>
public sealed class PetTrainUI : PetPageBase
{
    const int manyTimes = 20;
    const int offersMany = 3014;        // setting

    [Child("header")] readonly PetHeader header = null!;
    [Child("grow")] readonly Node growth = null!;
    [Child("score")] readonly Node score = null!;
    [Child("gd")] readonly Grid rightList = null!;
    [Child("GridCost")] readonly CommonIcon cost = null!;
    [Child("wash")] readonly Button btnWash = null!;
    [Child("wash20")] readonly Button btnWash20 = null!;
    [Child("save")] readonly Button btnSave = null!;

    GCPetTrainResult? proposal;

    protected override void OnWake()
    {
        btnWash.OnClick(() => btnWash_Click(1));
        btnWash20.OnClick(() => btnWash_Click(manyTimes));
        btnWash20.Node.Active = SystemPrototype.GetIntParam(offersMany) != 0;
        btnSave.OnClick(btnSave_Click);
        ListenWhileShown(NotificationNames.PET_TRAIN_SHOW, notification => Show(notification.Content as GCPetTrainResult));
        ListenWhileShown(NotificationNames.PET_TRAIN_SAVE, () => Show(null));
    }

    protected override void OnShown()
    {
        header.Show(Manager.Pet);
        PetManager.TrainCost.ShowIn(cost);
        Show(null);
        PetModule.Instance.GetLastTrainResult();
        Window.ShowPetModel(Manager.Pet.Form);
    }

    static void btnWash_Click(int times)
    {
        var each = PetManager.TrainCost;
        if (!CostItem.Of(each.boundItemId, each.unboundItemId, each.num * times).Check()) return;
        if (Manager.IsTrainFull()) MessageTipsManager.ShowMessage(LangStringDefine.PetTrainFull);
        else if (Manager.CheckWashTime())
        {
            Manager.LastWashTime = Clock.Time;
            NetManager.Instance.Send(times == manyTimes ? new CGPetTrainMore() : new CGPetTrainMsg());
        }
    }

    static void ShowTotal(Node line, long now, long then)
    {
        line.Find("value")!.Get<Label>()!.Text = then > now ? $"{then} (+{then - now})" : $"{then}";
        (line.Find("up")!.Active, line.Find("down")!.Active) = (then > now, then < now);
    }

    static void Save() => NetManager.Instance.Send(new CGPetTrainSaveMsg());

    void Show(GCPetTrainResult? result)
    {
        proposal = result;
        btnSave.Node.Active = result is not null;
        ShowTotal(score, Manager.FightScore, result?.FightScore ?? Manager.FightScore);
        ShowTotal(growth, Manager.GrowNum, result?.PetGrow ?? Manager.GrowNum);
        rightList.Show(PetData.Talents, (PetTalentItem row, int talent) =>
            row.Show(Manager.Pet, talent, result?.attrsList.FirstOrDefault(change => change.Key == talent)?.Value ?? 0));
    }

    void btnSave_Click()
    {
        string question = LangStringDefine.GetString(LangStringDefine.PetSaveWeaker);
        if (proposal?.FightScore >= Manager.FightScore) Save();
        else UIControlCenter.UIPanelManager.OpenDoubleMessageBox(question, Clicks.Handler(Save));
    }
}
