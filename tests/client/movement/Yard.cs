using System.Numerics;
using Engine;

namespace Tests.ClientRoom.Moving;

/// <summary>The player on the empty land north of the city, with the camera looking along z; tests build their own walls there.</summary>
static class Yard
{
    public const float X = 40.5f, Z = 160.5f;

    public static UserEntity User => EntityManager.User!;

    /// <summary>Where he is, from where he began.</summary>
    public static Vector3 Gone => User.position with { Y = 0 } - new Vector3(X, 0, Z);

    public static bool Walks => AIController.Instance.GetAIPathState(User.entityId) == EPathState.Finding;

    public static Vector3 At(float x, float z) => new(X + x, 0, Z + z);

    public static TestGame Enter()
    {
        var game = TestGame.InWorld();
        game.Until(() => CustomManager.Instance.CustomJoystickInput!.Usable && User.loadComplete);
        SystemSettingManager.Instance.IsTouchOperator = true;
        TPCamera.instance.SetCameraRotate(0);
        game.PutAt(X, Z);
        return game;
    }

    /// <summary>Blocks cells, counted from his own, for the client.</summary>
    public static void Wall(int fromX, int fromZ, int toX, int toZ)
    {
        var cells = SimpleWorld.Instance.GetSolidList();
        for (int x = fromX; x <= toX; x++)
            for (int z = fromZ; z <= toZ; z++) cells[(int)X + x, (int)Z + z] = Cell.Ground;
        Cell.AddAirWalls(cells);
    }

    /// <summary>Has the server put an NPC into the yard.</summary>
    public static NPCEntity Spawn(this TestGame game, int row, float x, float z, Vector2 facing = default)
    {
        long id = game.OnServer(me => me.Place!.Spawn(row, new(X + x, Z + z), facing).Id);
        game.Until(() => EntityManager.Instance.GetEntity<NPCEntity>(id) is not null);
        return EntityManager.Instance.GetEntity<NPCEntity>(id)!;
    }

    public static void ClickYard(this TestGame game, float x, float z) => game.ClickAt(X + x, Z + z);

    public static Vector2 Middle => new Vector2(Runtime.Devices.Screen.Width, Runtime.Devices.Screen.Height) / 2;
}
