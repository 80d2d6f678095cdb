/// <summary>Gives the character the other sex, for a price and after a question. The talk window stays open.</summary>
public sealed class InteractConditionSwitchSex : InteractConditionBase
{
    public override bool CanInteract() => true;

    public override void ExcuteSomthing()
    {
        // Without a login module, a price above 0 or a player, nothing happens and no message
        // appears.
        if (ModuleHelper.loginModule is not { SwitchSexCost: > 0 and var cost } || EntityManager.User is not { } user) return;
        // Owning exactly the price is enough: at a cost of 100, 99 gets the message and 100 the
        // question.
        if (user.GetIntAttribute((int)EnumAttributeType.YuanBao) < cost)
            MessageTipsManager.ShowMessage(LangStringDefine.YuanbaoNotEnough);
        else Question.Ask(Lang.Switch_Sex_Tips.With(cost), () => Switch(user));
    }

    static void Switch(UserEntity user)
    {
        // The new sex is sent as the id of a row, the first with the same profession and a
        // different sex. Without such a row only the log hears of it.
        var other = ProfessionChoicePrototype.All
            .Find(row => (int)row.profession == user.profession && (int)row.sex != user.sex);
        if (other is null) LogCtrl.Error("没有与当前职业（{0}）和性别（{1}）对应的异性职业", user.profession, user.sex);
        else LoginModule.SendModifyRoleData(other.PrototypeId, EnumModifyRoleType.SwitchSex);
    }
}
