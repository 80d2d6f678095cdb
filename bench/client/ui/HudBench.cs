using System.Numerics;
using com.quarn.common.message;
using Engine;

namespace Bench;

/// <summary>What names and numbers over the heads of a crowd cost a frame, before drawing, while the camera turns.</summary>
static class HudBench
{
    const int people = 50, fighters = 15;      // of whom each always has two numbers over his head

    sealed class Passer : PlayerEntity
    {
        readonly Node head = new("head");

        public override Node? GetHeadUIBone() => head;

        public override void BuildEntityEnd(PacketDistributed? record) =>
            (entityName, head.Position) = (((PBCharacterInfo)record!).CharName, position + new Vector3(0, 2, 0));
    }

    public static void Run()
    {
        // Else a thread asks the machine every ten seconds of the game's time, which flies here, and its bytes count.
        DeviceSettings.Current = new() { Battery = 100, Signal = 4 };
        using var game = new BenchGame();

        var camera = new Node("camera") { Position = new(0, 3, -12) }.Add<Camera>();
        EntityManager.Instance.CreateUser(new() { ObjId = 1 });
        TPCamera.instance.EnableCamera = false;
        UIControlCenter.UIManager.OpenUI(EnumUIType.HeadUI);
        Runtime.Frame(.02f);
        Runtime.Frame(.02f);
        int frame = 0;
        Measure.Call("an empty world", Frame);
        UIControlCenter.UIManager.OpenUI(EnumUIType.MainUI);
        Measure.Call("the main screen", Frame);
        for (int i = 2; i < people + 2; i++)
        {
            var record = new PBCharacterInfo
            {
                ObjId = i, CharName = $"旅人{i}", WarGroupName = "长风战团", Pos = new() { X = i % 10 * 10000 - 50000, Z = i / 10 * 20000 }
            };
            EntityManager.Instance.CreateCharacter<Passer>(record, i);
            MessageController.Instance.SendNotification(NotificationNames.CREAT_HEAD_UI, null, (long)i);
        }
        Measure.Call($"{people} head plates", Frame);
        var texts = UIControlCenter.UIManager.GetUIObject(EnumUIType.MainUI)!.GetBelow<HudUI>()!;
        Measure.Call($"{people} head plates and {fighters * 2} numbers", () =>
        {
            // a number lives for 45 of these frames
            if (frame % 22 == 0) for (int i = 2; i < fighters + 2; i++)
                texts.AddHud(EntityManager.Instance.GetEntity<Passer>(i)!, new(EnumHUDType.Normal, $"{frame * i}", EnumHUDTarget.Other));
            return Frame();
        });

        object? Frame()
        {
            camera.Node.LocalAngles = new(0, MathF.Sin(frame++ * .05f) * 3, 0);
            Runtime.Frame(.02f);
            return null;
        }
    }
}
