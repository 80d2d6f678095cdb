namespace Tests.ClientRoom.UI;

[Trait("needs", "window")]
public class SettingPictures
{
    [Fact]
    public void The_settings_stand_in_one_window()
    {
        using var game = TestGame.InWindow(1280, 720);
        EntityManager.Instance.CreateUser(new() { ObjId = 1048577, CharName = "云行客" });
        ModuleHelper.loginModule!.CurrentServerName = "落日关";
        game.Game.PlatformTools.LanguageList.Add(DeviceLanguage.English);       // or there would be no choice of languages
        game.Open<SettingUI>(EnumUIType.theSettingUI);
        game.Frames(30);
        using var picture = game.Picture();
        Pictures.Check(picture, "settings.png");
    }
}
