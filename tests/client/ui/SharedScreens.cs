using System.Numerics;
using Tests.Screens;
using static EnumUIType;

namespace Tests.ClientRoom.UI;

/// <summary>The boxes, tips and keys that every feature uses.</summary>
public sealed class SharedScreens : Samples
{
    static UIPanelManager Boxes => UIControlCenter.UIPanelManager;

    static string Question => Lang.LanguageChangeTips;

    static string Doing => Lang.BreakAwayBlock;

    public override IEnumerable<Sample> All =>
    [
        new("Notice", _ => Boxes.OpenMessageBox(Question)),
        new("Question", _ => Boxes.OpenDoubleMessageBox(Question, null)),
        new("QuestionInTime", _ => Boxes.OpenDoubleTimeCountMessageBox(Doing + " {0}", 30, false, null, null, null)),
        new("TwoLines", _ => Boxes.OpenTwoMessageTips(Doing, Question, null, null)),
        new("Deleting", _ => Boxes.OpenMessageBoxDeletePanel(Question, Clicks.Handler(Boxes.CloseMessageBoxDeletePanel))),
        new("ShortTip", _ => Boxes.OpenMessageTips(Doing)),
        Sample.Of(Panel_MessageCostMoneyUI,
            _ => Boxes.OpenMessageBoxCostItem(Question, [new(2000, 2002, 5), new(4000, 11001, 2)], "", "", null)),
        Sample.Of(theConnectUI, _ => Boxes.OpenConnectingUI(isImidate: true, msg: Doing)),
        Sample.Of(Panel_MessageTipsMiddleUI, _ => MessageTipsManager.ShowMessage(LangStringDefine.Setting_Success)),
        Sample.Of(Panel_NumKeyboard, _ => NumberkeyboardManager.OpenNumberKeyboard(Vector3.Zero, 99, null)),
        new(Panel_Helpnote, _ => [Question, Doing]),
        new(Panel_SmallProgress, _ => [new SmallProgressData(Doing)]),
        new(EnumUIType.ProgressCollectUI, _ => [new SmallProgressData(icon: "icon_ore", desc: Doing)]),
    ];
}
