using System.Globalization;
using com.quarn.common.message;

namespace Server;

/// <summary>Answers the clients' heartbeat with the server's clock.</summary>
static class Heartbeat
{
    /// <summary>Hours east of UTC.</summary>
    public static string TimeZone => TimeZoneInfo.Local.GetUtcOffset(DateTimeOffset.UtcNow).TotalHours.ToString(CultureInfo.InvariantCulture);

    public static void Join(GameServer server) => server.On<CGheartbeatClientSend>((session, _) =>
        session.Send(new GCheartbeatServerBack { ServerTime = DateTimeOffset.UtcNow.ToUnixTimeMilliseconds(), Timezone = TimeZone }));
}
