namespace Server;

/// <summary>Answers the clients' heartbeat with the server's clock.</summary>
static class Heartbeat
{
    public static void Join(GameServer server) => server.On<CGheartbeatClientSend>((session, _) =>
        session.Send(new GCheartbeatServerBack { ServerTime = server.Clock.Now, Timezone = server.Clock.Zone }));
}
