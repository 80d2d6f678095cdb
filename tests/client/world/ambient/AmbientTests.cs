using System.Numerics;
using Engine;
using Tests.Pages;

namespace Tests.ClientRoom.World;

public sealed class AmbientTests : IDisposable
{
    readonly TestGame game = TestGame.WithContent();

    public void Dispose() => game.Dispose();

    void Pass(float seconds) => game.Frames((int)MathF.Round(seconds * 20), seconds: .05f);

    static Node Figure(string model) => Packed.Open("pkg_role_npc").Load<Node>(model)!.Copy();

    [Fact]
    public void The_city_is_alive_with_what_its_map_has_placed()
    {
        Packed.OpenMap("Scene_RiChu");
        var (rabbit, lantern, play) =
            (Node.FindComponent<Rabbit>()!, Node.FindComponent<AniTranPosY>()!.Node, Node.FindComponent<Board>()!);
        var (rests, heights, pictures) = (new HashSet<Vector3>(), new HashSet<float>(), new HashSet<string>());
        for (int i = 0; i < 240; i++)
        {
            Pass(.5f);
            if (rabbit.Node.Get<Animator>()!.State == "idle") rests.Add(rabbit.Node.Position);
            heights.Add(lantern.Position.Y);
            pictures.Add(play.Picture!.Name);
        }
        Assert.True(rests.Count > 1);
        Assert.All(rests, place => Assert.Contains(rabbit.path!.points, point => Vector3.Distance(point.Position, place) < .01f));
        Assert.InRange(heights.Max() - heights.Min(), .03f, .08f);
        Assert.Equal(["play-camel", "play-lamp"], pictures.Order());
        Assert.InRange(Stage.Sky!.Rotation, 29, 31);
    }

    [Fact]
    public void Pictures_stay_and_blend_each_for_their_own_time_and_scroll_round()
    {
        Texture a = new(1, 1), b = new(1, 1);
        var node = new Node("board");
        node.Add<TextureLerpEffect>().textureDatas =
            [new() { texture = a, stayTime = 2, changeToNextTime = 1 }, new() { texture = b, stayTime = 3, changeToNextTime = 2 }];
        node.Add<UVAnimation.UVScroll>().scrollSpeed = [new(.5f, -.1f), Vector2.One];
        var board = node.Get<Board>()!;
        foreach (var (seconds, picture, blend) in new[] { (1f, a, 0), (1.5f, a, .5f), (3, b, 0), (1.5f, b, .5f), (1.5f, a, 0) })
        {
            Pass(seconds);
            Assert.Same(picture, board.Picture);
            Assert.Equal(blend, board.Blend, .06f);
        }
        Assert.True(Vector2.Distance(new(.25f, .15f), board.Offset) < .03f);
    }

    [Fact]
    public void The_ripple_ends_after_three_seconds_and_the_sky_is_left_as_it_was()
    {
        var camera = new Node("camera").Add<Camera>();
        var sky = new Node("sky").Add<Sky>();
        var wind = new Node("wind").Add<RotateSkybox>();
        (sky.Rotation, wind.speed) = (7, 130);
        WaterWave.Play(camera);
        Pass(2.9f);
        Assert.NotEqual(0, camera.Ripple.Strength);
        Assert.InRange(sky.Rotation, 0, 20);
        wind.DestroyNow();
        Pass(.2f);
        Assert.Equal((0, 7), (camera.Ripple.Strength, sky.Rotation));
    }

    [Fact]
    public void A_bullet_goes_after_two_seconds_even_while_time_stands()
    {
        var bullet = new Node("bullet").Add<Bullet>();
        Clock.Scale = 0;
        Pass(1.9f);
        Assert.Equal((Vector3.Zero, false), (bullet.Node.Position, bullet.Destroyed));
        Pass(.3f);
        Assert.True(bullet.Destroyed);
    }

    [Fact]
    public void A_hand_is_pushed_out_of_the_clothes()
    {
        var figure = Figure("lady");
        var hand = figure.Get<Animator>()!.FindBone("handL")!.Add<AnimationBoneCollider>();
        Pass(.5f);
        var skirt = new Node("skirt", figure) { Position = hand.Node.Position + new Vector3(.15f, 0, 0) }.Add<AnimationBoneCollider>();
        skirt.m_Radius = .2f;
        var collider = figure.Add<AnimationCollider>();
        (collider.m_LeftHand, collider.m_Colliders) = (hand, [skirt]);
        Pass(.1f);
        Assert.InRange(Vector3.Distance(hand.Node.Position, skirt.Node.Position), .22f, .28f);
    }

    [Fact]
    public void A_stiff_cape_hangs_while_the_usual_one_lifts()
    {
        Node usual = Figure("guard"), stiff = Figure("guard");
        stiff.Add<SwayBoneInit>().scriptable = new() { m_Stiffness = 1 };
        for (int i = 0; i < 30; i++)
        {
            usual.Position = stiff.Position += new Vector3(0, 0, .3f);
            Pass(.05f);
        }
        Assert.True(Cape(usual).Z < Cape(stiff).Z - .1f);

        static Vector3 Cape(Node figure) => figure.Get<Animator>()!.FindBone("cape2")!.Position;
    }

    [Fact]
    public void The_previewed_figure_falls_to_the_ground_and_runs_where_the_camera_looks_until_the_joystick_is_let_go()
    {
        var role = ArtPreview.Open("guard", "Scene_DengLu")!;
        var controller = role.Get<ArtViewRoleController>()!;
        Pass(1);
        Assert.Equal(Physics.GroundHeight(0, 0)!.Value, role.Position.Y, .001f);
        controller.On_JoystickMove(Vector2.UnitY);
        Pass(1);
        var ahead = Vector3.Normalize(Camera.Main!.Node.Forward with { Y = 0 });
        Assert.Equal(5, Vector3.Dot(role.Position, ahead), .1f);
        Assert.Equal("run", role.Get<Animator>()!.State);
        controller.On_JoystickMoveEnd();
        Pass(1);
        Assert.Equal(5, Vector3.Dot(role.Position, ahead), .1f);
        Assert.Equal("idle", role.Get<Animator>()!.State);
    }
}
