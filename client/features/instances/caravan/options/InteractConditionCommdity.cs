/// <summary>A trader's offer. It is for merchants, and puts them into their attack mode first.</summary>
public sealed class InteractConditionCommdity : InteractConditionBase
{
    const int merchant = (int)EnumIdentityType.BusinessMan;
    const float margin = .5f;       // seconds

    bool _isRelease;

    public override bool CanInteract() => true;

    public override void ExcuteSomthing()
    {
        switch (IdentityManager.Instance.identityCamp)
        {
            case EnumIdentityType.None:
                IdentityManager.AskToChoose();
                break;
            case EnumIdentityType.Robber:
                MessageTipsManager.ShowMessage(LangStringDefine.RunBusiness_OnlyMerchants);
                break;
            case EnumIdentityType.ArmedEscort:
                MessageTipsManager.ShowMessage(LangStringDefine.RunBusiness_Switch_RunBusiness);
                break;
            case var _ when IdentityManager.IsPkMode(merchant):
                RunBusinessCommodityManager.Instance.InteractCommodity();
                CloseUI();
                break;
            default:
                double wait = (ModuleHelper.playerModule!.ChangePkModelTime - Clock.UtcNow).TotalSeconds;
                if (wait > 0)
                {
                    MessageTipsManager.ShowMessage(LangStringDefine.Caravan_LoadsSoon, Math.Ceiling(wait));
                    Timer.Start((int)Math.Ceiling(wait) + margin, ChangeMode);
                }
                else ChangeMode();
                break;
        }
    }

    public override void OnRelease() => _isRelease = true;

    void ChangeMode()
    {
        if (_isRelease) return;
        RunBusinessCommodityManager.Instance.TempInteractiveData = InteractData;
        PlayerModule.SendChangeAttackState(merchant);
        CloseUI();
    }
}
