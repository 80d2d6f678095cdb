using System.Numerics;
using com.quarn.common.message;
using Engine;
using Engine.UI;
using Tests.ClientRoom.World;

namespace Tests.ClientRoom.UI;

public sealed class NamesBesideHeroTests : FigureWorld
{
    readonly Camera camera;

    public NamesBesideHeroTests()
    {
        Loaded(EntityManager.User!);
        TPCamera.instance.EnableCamera = false;
        camera = new Node("camera") { Position = new(0, 1, -5) }.Add<Camera>();
        Game.Open<UIHeadPanel>(EnumUIType.HeadUI);
    }

    static Bounds PlaceOf(Passer passer) => passer.uiHeadInfo is { } plate ? plate.NameRoom.Moved(plate.Offset) : Bounds.None;

    /// <summary>Where the player's own head is seen.</summary>
    Vector3 Head => UIRoot.Current!.FromView(camera.WorldToViewport(EntityManager.User!.GetHeadUIBone()!.Position).AsVector2());

    [Fact]
    public void A_name_that_would_cover_the_players_own_figure_is_read_beside_it()
    {
        var (mate, panel) = (Passer.Enter(2, "mate", new(.1f, -.6f, 0)), UIControlCenter.UIManager.GetUI<UIHeadPanel>(EnumUIType.HeadUI)!);
        camera.Node.Position = new(0, 1, -10);
        foreach (float x in new[] { -.3f, -.1f, .1f, .3f })
        {
            mate.ForceMoveTo(new(x, -.6f, 0));
            Game.Frames(300);
            Assert.True(mate.uiHeadInfo!.Alpha == 1 && !panel.IsHero(PlaceOf(mate)), $"{x} {PlaceOf(mate)}");
        }
    }

    [Fact]
    public void Numbers_are_read_beside_the_players_own_figure_and_the_names_of_his_mates()
    {
        const int mateId = 2;
        Game.Connect();
        var team = new TeamInfo();
        team.AddMemberInfo(new() { PlayerID = mateId });
        Game.Server.Sessions[0].Send(new GCSelfTeamInfo { Result = 1, TeamInfo = team });
        Game.Until(() => TeamModule.GetMember(mateId) is not null, seconds: 10);
        var panel = UIRoot.Current!.Node.AddChild((Node)AssetBundleManager.Instance.LoadUIControl("HudPanel")!).Get<HudUI>()!;
        var (mate, wolf) = (Passer.Enter(mateId, "mate", new(0, .5f, 0)), Passer.Enter(3, "wolf", default, EnumBID.Monster));
        foreach (float height in new[] { -1.2f, -.6f, 0, .2f })
        {
            wolf.ForceMoveTo(new(0, height, 0));
            Game.Frames(90);
            panel.AddHud(wolf, new(EnumHUDType.Normal, "3825", EnumHUDTarget.Other));
            for (int frame = 0; frame < 20; frame++)
            {
                Game.Frames(1);
                var number = panel.Node.GetBelow<Label>()!;
                var place = Bounds.Of(number.Node, space: UIRoot.Current!.Node);
                Assert.Null(place.Across([PlaceOf(mate)]));
                Assert.True(place.Min.Y > Head.Y || Math.Abs(place.Centre.X - Head.X) > place.Extents.X + 15, $"{height} {place}");
            }
        }
    }

    [Fact]
    public void A_refusal_doesnt_cover_the_head_of_a_player_who_rides()
    {
        const int placeOfRefusals = 59;
        while (Head.Y > placeOfRefusals + 40)
        {
            camera.Node.Position += new Vector3(0, .05f, 0);
            Game.Frames(1);
        }
        MessageTipsManager.Instance.ShowMessageForType(EnumMessageTipsChannel.Error, "no");
        Game.Frames(30);
        Assert.True(UIRoot.Current!.Node.GetBelow<MessageTipsMiddleItem>()!.Node.Position.Y > Head.Y + 25);
    }
}
