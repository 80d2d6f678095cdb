using static HangUpManager;
using static LangStringDefine;

/// <summary>The messages that belong to one of the auto-battle's potions.</summary>
public readonly record struct DrugTexts(int Description, int SwitchedOn, int SwitchedOff, int RunOut)
{
    public static DrugTexts Of(EnumDrugSetType slot) => slot switch
    {
        EnumDrugSetType.PlayerHp => new(HangUpDrugDesc_HP, HangUpDrug_HP_OPEN, HangUpDrug_HP_CLOSE, Hangup_DrugNotEough_HP),
        EnumDrugSetType.PlayerMp => new(HangUpDrugDesc_MP, HangUpDrug_MP_OPEN, HangUpDrug_MP_CLOSE, Hangup_DrugNotEough_MP),
        EnumDrugSetType.PetHp => new(HangUpDrugDesc_PetHP, HangUpDrug_PetHP_OPEN, HangUpDrug_PetHP_CLOSE, Hangup_DrugNotEough_PETHP),
        _ => new(HangUpDrugDesc_PetMP, HangUpDrug_PetMP_OPEN, HangUpDrug_PetMP_CLOSE, Hangup_DrugNotEough_PETMP),
    };
}
