using static EnumNovitiateLevelType;
using Deed = InteractConditionNovitiate.EnumNovitiateActionType;

/// <summary>What the keeper of the apprentices' roll offers. The row's parameter says which deed.</summary>
public sealed class InteractConditionNovitiate : InteractConditionBase
{
    public enum EnumNovitiateActionType
    {
        None, TakeAsMaster, DiscipleGraduate, SignUpTeacher, SignUpDisciple, FindTeacher, FindDisciple, DeleteDisciple, DeleteTeacher,
    }

    static NovitiateManager Manager => NovitiateManager.Instance;

    Deed Wanted => (Deed)(Number ?? 0);

    public override bool CanInteract() => (NovitiateManager.GetNoviciateLevel(), Wanted) switch
    {
        (Disciple, Deed.SignUpTeacher or Deed.FindDisciple or Deed.DeleteDisciple) => false,
        (Disciple, Deed.DeleteTeacher) => Manager.HasNovitiateInfo(Teacher, containGraduate: false),
        (Teacher, Deed.SignUpDisciple or Deed.FindTeacher or Deed.DeleteTeacher) => false,
        (Teacher, Deed.DeleteDisciple) => Manager.HasNovitiateInfo(Disciple, containGraduate: false),
        _ => true,
    };

    public override void ExcuteSomthing()
    {
        switch (Wanted)
        {
            case Deed.TakeAsMaster: Manager.TakeAsMaster(); break;
            case Deed.DiscipleGraduate: Manager.DiscipleGraduateForTeacher(); break;
            case Deed.SignUpTeacher or Deed.FindDisciple: NovitiateManager.FindPartner(Disciple); break;
            case Deed.SignUpDisciple or Deed.FindTeacher: NovitiateManager.FindPartner(Teacher); break;
            case Deed.DeleteDisciple: Manager.ShowDeleteDisciple(); break;
            case Deed.DeleteTeacher: Manager.DeleteTeacher(); break;
            default: LogCtrl.Error(" Action Is Error . " + InteractData.StrParam); break;
        }
        CloseUI();
    }
}
