using System.Text.RegularExpressions;
using com.quarn.common.message;
using Engine.UI;
using Tests.Pages;
using static EnumAttributeType;

namespace Tests.ClientRoom.UI.Main;

[Trait("needs", "window")]
public partial class MainPictures
{
    /// <summary>With every function open, as if all their screens were there.</summary>
    [Theory]
    [InlineData(1680, 720, false)]
    [InlineData(1024, 768, true)]
    public void An_old_hand_has_all_functions(int width, int height, bool skills)
    {
        using var game = TestGame.InWindow(width, height);
        string table = File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "tables", "SysOpenLimit.xml"));
        PrototypeManager.Instance.LoadText("SystemOpenLimit", OwnScreen().Replace(table, ""));
        Backdrop();
        game.Connect();
        Player(7, "云行客", (Level, 58), (Profession, 1), (PKMode, 1), (MP, 3100), (MaxMP, 5000), (Fighting, 128450));
        SystemOpenLimitManager.Instance.InitOpenFunction();
        var main = game.Open<MainUI>(EnumUIType.MainUI);
        MainUIRedPointListioner.UpdateRedPointState(EnumSystemOpen.WelfareButton, true);
        MainUIRedPointListioner.UpdateRedPointState(EnumSystemOpen.PackageButton, true);
        main.RightControllerPlayTween(skills, false);
        MessageController.Instance.SendNotification(NotificationNames.SELECT_PLAYER, this, 7L);
        if (skills) game.Click(main, "PkMode");
        UseDrugManager.Instance.InitDrug(111002, UseDrugManager.Single);
        MessageTipsManager.Instance.ShowMessageForType(EnumMessageTipsChannel.TopPop, "商队明日辰时从[FFC65C]夕阳关[-]出发");
        game.Frames(40);
        using var picture = game.Picture();
        Pictures.Check(picture, $"main-{width}.png");
    }

    static void Player(long id, string name, params (EnumAttributeType, int)[] attributes)
    {
        var record = new PBCharacterInfo { ObjId = id, CharName = name };
        foreach (var (key, value) in attributes) record.AddCharAttr(new() { Key = (int)key, Value = value });
        record.AddPbAttr(new() { Key = (int)HP, Value = 23410 });
        record.AddPbAttr(new() { Key = (int)MaxHP, Value = 30000 });
        record.AddPbAttr(new() { Key = (int)Exp, Value = 6400 });
        EntityManager.Instance.CreateUser(record);
    }

    static void Backdrop()
    {
        var world = UIRoot.Current!.Node.AddWidget<Picture>("World");
        (world.Texture, world.Size, world.Depth) = (PageArt.Load("world"), new(1334, 750), -10);
        world.Node.Add<Stretch>().KeepShape = true;
    }

    [GeneratedRegex(" uiId=\"\\d+\"")]
    private static partial Regex OwnScreen();
}
