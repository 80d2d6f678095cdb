using Engine.UI;

/// <summary>A grid of a pet's skills: closed, empty, or with a skill and its cooldown.</summary>
public sealed class PetSkillItem : Component
{
    [Child("select")] readonly Node selection = null!;
    [Child("icon")] readonly Picture TxIcon = null!;
    [Child("cd")] readonly Sprite SpCd = null!;
    [Child("add")] readonly Node SpAdd = null!;
    [Child("lock")] readonly Node SpLock = null!;
    [Child("lv")] readonly Label LblLv = null!;

    Mark mark;
    bool isCheckCD;

    /// <summary>What a click does: a closed grid tells when it opens, an open one is selected, and the last is left to its page.</summary>
    public enum Mark { Closed, Empty, Filled, DisplayOnly }

    /// <summary>The grid's number.</summary>
    public int Index { get; private set; } = -1;

    /// <summary>Says at which stage a grid opens.</summary>
    public static void TellClosed(int grid) =>
        MessageTipsManager.ShowMessage(LangStringDefine.PetGridClosed, PetRefinePrototype.Opening(grid));

    public void Show(PetData pet, int grid)
    {
        Index = grid;
        if (!pet.IsOpen(grid)) InitUnActive();
        else if (pet.SkillAt(grid) is { Id: not 0 } skill) Init(skill, Mark.Filled);
        else InitEmpty(isShowAdd: pet == PetManager.Instance.Pet);
    }

    /// <param name="shown">Only a filled grid names the skill's level.</param>
    public void Init(PetSkill skill, Mark shown = Mark.DisplayOnly)
    {
        var row = skill.Row;
        mark = shown;
        TxIcon.Node.Active = row is not null;
        SpLock.Active = false;
        SpAdd.Active = false;
        if (row is not null) TxIcon.Texture = AssetBundleManager.Instance.LoadUITexture(row.Icon);
        LblLv.Text = shown == Mark.Filled && row is not null ? Lang.SomeLevel.With(skill.Level) : "";
        ClearCD();
    }

    /// <summary>From now on it shows the cooldown of the player's own pet.</summary>
    public void CheckCD() => isCheckCD = true;

    public void SetMark(Mark shown) => mark = shown;

    public void Select(bool isSelect) => selection.Active = isSelect;

    protected override void OnWake()
    {
        if (mark != Mark.DisplayOnly) Node.OnClick(Clicked);
    }

    protected override void OnStep()
    {
        if (!isCheckCD) return;
        var skill = PetManager.Instance.GetSkillInstanceById(PetManager.Instance.GetSkillId(Index));
        SpCd.Node.Active = skill?.IsCD() == true;
        if (SpCd.Node.Active) SpCd.FillAmount = skill!.GetCDProgress();
    }

    void InitUnActive()
    {
        Init(default, Mark.Closed);
        SpLock.Active = true;
    }

    void InitEmpty(bool isShowAdd)
    {
        Init(default, Mark.Empty);
        SpAdd.Active = isShowAdd;
    }

    void ClearCD() => isCheckCD = SpCd.Node.Active = false;

    void Clicked()
    {
        if (mark == Mark.Closed) TellClosed(Index);
        else if (mark != Mark.DisplayOnly) MessageController.Instance.SendNotification(NotificationNames.PET_SKILL_SELECT, this, Index);
    }
}
