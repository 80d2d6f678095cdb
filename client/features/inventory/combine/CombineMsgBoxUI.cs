using Engine.UI;

/// <summary>A warning that can be skipped from then on. Parameters: who hears the answer, and the kind of warning.</summary>
public sealed class CombineMsgBoxUI : WindowUI
{
    /// <summary>For as long as the game runs.</summary>
    static readonly HashSet<EnumBoundTipsType> skipped = [];

    [Child("content/labContent")] readonly Label lblContent = null!;
    [Child("content/togTips")] readonly Toggle togSkipTips = null!;
    [Child("content/btnCancel")] readonly Button btnCancel = null!;
    [Child("content/btnOK")] readonly Button btnConfirm = null!;

    protected override bool ClosesOnClickBeside => true;

    Action<bool>? callback => Param<Action<bool>?>(0, null);

    EnumBoundTipsType msgType => Param(1, EnumBoundTipsType.None);

    public static bool IsSkipped(EnumBoundTipsType kind) => skipped.Contains(kind);

    public static void Skip(EnumBoundTipsType kind, bool skip)
    {
        if (skip) skipped.Add(kind);
        else skipped.Remove(kind);
    }

    /// <summary>Goes on when the player agrees, or at once if he skips this warning.</summary>
    public static void Warn(EnumBoundTipsType kind, Action goOn)
    {
        Action<bool> answered = agreed =>
        {
            if (agreed) goOn();
        };
        if (IsSkipped(kind)) goOn();
        else Screens.OpenMutexUI(EnumUIType.Panel_CombineMsgBoxUI, [answered, kind]);
    }

    public override void OnLoad()
    {
        btnConfirm.OnClick(() => Answer(agreed: true));
        btnCancel.OnClick(() => Answer(agreed: false));
        togSkipTips.Value = IsSkipped(msgType);
        if (msgType == EnumBoundTipsType.None) LogCtrl.Error("没有获取到 EnumBoundTipsType");
        lblContent.Text = msgType switch
        {
            EnumBoundTipsType.NormalCombine or EnumBoundTipsType.GemFuse =>
                Lang.Combine_Unbound_To_Bound,
            EnumBoundTipsType.GemInlay => Lang.Inlay_Unbound_To_Bound,
            EnumBoundTipsType.RunBusiness => Lang.RunBusiness_DailyRewardLimit,
            _ => "",
        };
    }

    void Answer(bool agreed)
    {
        if (agreed && msgType != EnumBoundTipsType.None) Skip(msgType, togSkipTips.Value);
        Close();
        callback?.Invoke(agreed);
    }
}
