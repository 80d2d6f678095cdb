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

    Skill? cooling;

    /// <summary>Whether a grid of the player's pet is open; if not, a tip says at which stage it will be.</summary>
    public static bool CheckOpen(int grid)
    {
        bool isOpen = PetManager.Instance.Pet.IsOpen(grid);
        if (!isOpen) MessageTipsManager.ShowMessage(LangStringDefine.PetGridClosed, PetRefinePrototype.Opening(grid));
        return isOpen;
    }

    public void Show(PetData pet, int grid)
    {
        bool isOwn = pet == PetManager.Instance.Pet, isOpen = pet.IsOpen(grid);
        var skill = isOpen ? pet.SkillAt(grid) : default;
        Show(skill);
        (SpLock.Active, SpAdd.Active) = (!isOpen, isOwn && isOpen && skill.Id == 0);
        if (skill.Row is not null) LblLv.Text = LangStringDefine.GetString(LangStringDefine.SomeLevel, skill.Level);
        if (isOwn) cooling = PetManager.Instance.GetSkillInstanceById(skill.Id);
    }

    /// <summary>Only its picture.</summary>
    public void Show(PetSkill skill)
    {
        TxIcon.Node.Active = skill.Row is not null;
        if (skill.Row is { } row) TxIcon.Texture = AssetBundleManager.Instance.LoadUITexture(row.Icon);
        (SpLock.Active, SpAdd.Active, LblLv.Text, cooling) = (false, false, "", null);
    }

    public void Select(bool isSelect) => selection.Active = isSelect;

    protected override void OnStep()
    {
        SpCd.Node.Active = cooling?.IsCD() == true;
        if (SpCd.Node.Active) SpCd.FillAmount = cooling!.GetCDProgress();
    }
}
