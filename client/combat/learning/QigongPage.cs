using Engine.UI;

/// <summary>The skills of the player's qigong; or the choice of one, while he has none or wants another.</summary>
public sealed class QigongPage : LearnPage
{
    [Child("learning")] readonly Node learning = null!;
    [Child("skillOpenQigongUI")] readonly SkillOpenQigongUI _openUI = null!;
    [Child("btnChangeQigong")] readonly Button _btnChangeQigong = null!;

    protected override IEnumerable<Lesson> Lessons => UserSkillManager.Instance.QigongLessons;

    /// <summary>Back from the choice, if there is something to go back to.</summary>
    public void ShowOwn() => Show(choice: UserSkillManager.Instance.ProfessionType == EnumProfession.None);

    protected override void OnStart()
    {
        base.OnStart();
        _btnChangeQigong.OnClick(OnChangeQiGongClick);
        _openUI.Kept += ShowOwn;
        this.Follow(ShowOwn, NotificationNames.SKILLPANEL_LEARN_QIGONG);
    }

    void OnChangeQiGongClick() => Show(choice: true);

    void Show(bool choice)
    {
        (learning.Active, _openUI.Node.Active) = (!choice, choice);
        if (choice) _openUI.Refresh();
    }
}
