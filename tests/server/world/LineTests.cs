using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

public class LineTests
{
    [Theory]
    [InlineData(1002, 2)]
    [InlineData(300020, 1)]     // where the colossus sleeps: there is one for all
    public void Only_a_scene_that_has_lines_lets_him_change_his(int scene, int line)
    {
        using var server = new TestServer(new() { Level = 40 });
        var lin = server.Join();
        server.Do(lin, me => me.Enter(scene));
        // The first confirmation ends the entry, the second the change of line.
        lin.Hear(new CGEnterSceneOk { Flag = 1 }, new C2GChangeSceneServer { ChangeType = 2, TargetScene = "scene2" }, new CGEnterSceneOk { Flag = 1 });
        Assert.Equal((scene, line), (server[lin].Place!.Scene.Id, server[lin].Place!.Line));
    }
}
