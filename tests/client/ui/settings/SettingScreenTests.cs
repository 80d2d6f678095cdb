using com.quarn.common.message;
using Engine;
using Engine.UI;

namespace Tests.ClientRoom.UI;

public sealed class SettingScreenTests : IDisposable
{
    readonly TestGame game = TestGame.WithContent(TestGame.InChinese);
    readonly SettingUI screen;

    public SettingScreenTests()
    {
        game.Connect();
        UIControlCenter.UIManager.OpenMutexUI(EnumUIType.theSettingUI);
        screen = game.Shown<SettingUI>(EnumUIType.theSettingUI);
    }

    static SystemSettingManager Settings => SystemSettingManager.Instance;

    public void Dispose()
    {
        Settings.GraphicQualityType = EnumGraphicQualityType.High;
        Settings.IsHighResolution = false;
        Settings.IsOpenBackground = true;
        Settings.PlayerNumValue = 10;
        game.Dispose();
    }

    Node Child(string name, string below) => ObjectCommon.GetChild(screen.Node, name)!.Find(below)!;

    void Click(string name) => Click(ObjectCommon.GetChild(screen.Node, name)!);

    void Click(Node node)
    {
        game.Click(node);
        UIControlCenter.UIPanelManager.CloseMessageBox(true);
        game.Frames(20);
    }

    [Fact]
    public void What_is_changed_is_in_force_at_once_and_kept()
    {
        Click("Toggle_Sound");
        Click("Toggle_HighResolution");
        Click(Child("LowQuality", "Toggle_GraphicQuality"));
        Assert.Equal((true, int.MaxValue, 0, 30),
            (AudioManager.Instance.IsMuteBackground, Quality.PictureHeight, Quality.Level, Runtime.Devices.Screen.FrameRate));
        Assert.Equal((true, false), (Toggled("LowQuality"), Toggled("HighQuality")));
        Click("closeButton");
        game.Until(() => game.Server.Received<CGViewSetting>() is { MaxMonster: 10 });
        Assert.Equal((1, 1), (Store.GetInt("GraphicQualityType"), Store.GetInt("IsHighResolution")));
    }

    [Fact]
    public void What_is_changed_is_kept_when_the_game_ends_with_the_settings_open()
    {
        Click("Toggle_HighResolution");
        game.Game.DestroyNow();
        Assert.Equal(1, Store.GetInt("IsHighResolution"));
    }

    [Theory]
    [InlineData(0, 10)]
    [InlineData(.05f, 11)]
    [InlineData(.52f, 21)]
    [InlineData(1, 30)]
    public void The_slider_counts_players(float value, int players)
    {
        var slider = ObjectCommon.GetChild(screen.Node, "Slider_PlayerNum")!.Get<Slider>()!;
        slider.Value = .7f;
        slider.Value = value;
        Assert.Equal(players, Settings.PlayerNumValue);
    }

    [Fact]
    public void A_knob_at_its_end_is_taken_by_either_half()
    {
        var slider = ObjectCommon.GetChild(screen.Node, "Slider_PlayerNum")!.Get<Slider>()!;
        var knob = slider.Thumb!;
        game.DragMouse(UIRoot.Current!.ToPixels(knob.Node.ToWorld(new(knob.Min.X + 2, 0, 0))), new(200, 0));
        Assert.InRange(Settings.PlayerNumValue, 11, 29);
    }

    [Fact]
    public void A_level_can_be_looked_at_before_it_is_chosen()
    {
        game.Click(Child("HighQuality", "Button_Detail"));
        Assert.False(ObjectCommon.GetChild(screen.Node, "Button_Select")!.Active);      // it is the one in use
        Click("Button_Right");
        Click("Button_Right");
        Click("Button_Select");
        Assert.Equal((EnumGraphicQualityType.Fantastic, true, false),
            (Settings.GraphicQualityType, Toggled("FantasticQuality"), Toggled("HighQuality")));
    }

    bool Toggled(string name) => Child(name, "Toggle_GraphicQuality").Get<Toggle>()!.Value;
}
