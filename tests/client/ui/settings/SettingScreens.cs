using Tests.Screens;

namespace Tests.ClientRoom.UI;

public sealed class SettingScreens : Samples
{
    public override IEnumerable<Sample> All =>
    [
        new(EnumUIType.theSettingUI),
        new Sample(EnumUIType.theSettingUI).After("Button_Detail"),
        new(EnumUIType.LanguageSelect) { Allows = ["isn't translated"] },      // each language names itself
        new(EnumUIType.NoticeWebView, game =>
        {
            game.Expect("OnPageErrorReceived");
            return ["https://notices.example/lamplit-road"];
        }),
        new(EnumUIType.Panel_PowerSaving),
    ];
}
