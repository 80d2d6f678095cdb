using System.Numerics;
using Engine;
using Engine.UI;

namespace Tests.ClientRoom.UI;

[Trait("needs", "window")]
public class PopUpPictures
{
    [Theory]
    [InlineData("achievement", EnumUIType.NewAchievementUI)]
    [InlineData("title", EnumUIType.NewTitle)]
    [InlineData("look", EnumUIType.Panel_NewSurfaceUI)]
    public void A_pop_up_stands_over_the_world(string name, EnumUIType type)
    {
        using var game = TestGame.InWindow();
        var world = UIRoot.Current!.Node.AddWidget<Picture>();
        (world.Texture, world.Size) = (Pages.PageArt.Load("world"), new Vector2(1334, 750));
        PrototypeManager.Instance.LoadText("Glory", """
            <?xml version="1.0" encoding="utf-8"?>
            <titles type="GloryPrototype">
              <title id="1" name="掌灯人" icon="icon_scroll" desc="点亮长路上的 #Param,1# 盏灯" param="30" reward="4000,111101,5|2000,2003,100|4000,111002,3" />
              <title id="2" name="长路行者" desc="走过长路上的 #Param,1# 座城" param="12" />
            </titles>
            """);
        if (type == EnumUIType.Panel_NewSurfaceUI) UIControlCenter.UIManager.OpenMutexUI(type, ["青羽翼", "icon_wings", "用夜鸦的羽毛编成，轻得像风。", null]);
        else UIControlCenter.UIManager.OpenMutexUI(type, [type == EnumUIType.NewTitle ? 2 : 1]);
        game.Frames(30);
        using var picture = game.Picture();
        Pictures.Check(picture, $"popup-{name}.jpg");
    }
}
