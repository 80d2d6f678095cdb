using System.Numerics;
using com.quarn.common.message;
using Engine;
using Engine.UI;

namespace Tests.ClientRoom.UI;

[Trait("needs", "window")]
public class HudPictures
{
    [Fact]
    public void A_fight_has_names_over_heads_and_numbers_over_names()
    {
        using var game = TestGame.InWindow();
        Packed.Open("pkg_scenefile_denglu");
        var load = Scenes.Load("Scene_DengLu");
        game.Until(() => load.Done);
        Stage.Sky!.Mood = new();
        var camera = Stage.Cameras[0];
        camera.Node.Get<CameraDrift>()!.Enabled = false;
        (camera.Node.Position, camera.Node.LocalAngles) = (new(0, 3.2f, -9), new(12, 0, 0));

        EntityManager.Instance.CreateUser(new PBCharacterInfo { ObjId = 1, CharName = "云行客" });
        TPCamera.instance.EnableCamera = false;
        camera.Enabled = true;
        game.Open<UIHeadPanel>(EnumUIType.HeadUI);
        UIRoot.Current!.Node.AddChild((Node)AssetBundleManager.Instance.LoadUIControl("HudPanel")!);
        var (people, monsters) = (Packed.Open("pkg_role_npc"), Packed.Open("pkg_role_monster"));
        var me = Stand(Passer.Enter(2, "云行客", Ground(-1.5f, -3), warGroup: "长风战团"), people, "captain", 20);
        var wolf = Stand(Passer.Enter(3, "沙狼", Ground(0, 0), EnumBID.Monster, 2001), monsters, "wolf", 200);
        var scorpion = Stand(Passer.Enter(4, "流沙蝎", Ground(2.6f, -1), EnumBID.Monster, 2005), monsters, "scorpion", 230);
        Stand(Passer.Enter(5, "柳三娘", Ground(-4, 1), EnumBID.NPC, 1010), people, "lady", 150);
        wolf.uiHeadInfo!.InBattle();
        scorpion.uiHeadInfo!.InBattle();
        Show(me, EnumHUDType.Normal, "-1,204", EnumHUDTarget.Mine);
        Show(wolf, EnumHUDType.Normal, "3,482");
        game.Frames(12);
        Show(wolf, EnumHUDType.Normal, "2,977");
        Show(scorpion, EnumHUDType.Crit, "12,960");
        game.Frames(12);
        using var picture = game.Picture();
        Pictures.Check(picture, "hud.jpg");
    }

    static void Show(Passer who, EnumHUDType type, string text, EnumHUDTarget target = EnumHUDTarget.Other) =>
        MessageController.Instance.SendNotification(NotificationNames.SHOW_HUD_NUM, who, new HUDTextStringData(type, text, target));

    static Vector3 Ground(float x, float z) => new(x, Physics.GroundHeight(x, z) ?? 0, z);

    static Passer Stand(Passer passer, Package package, string model, float yaw)
    {
        var figure = package.Load<Node>(model)!.Copy();
        (figure.Position, figure.LocalAngles) = (passer.position, new(0, yaw, 0));
        if (figure.Get<Animator>()?.Point((int)EStickBone.Head_UI) is { } head) passer.Head.Position = head.Position;
        return passer;
    }
}
