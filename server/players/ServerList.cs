using System.Text.Json.Nodes;

namespace Server;

/// <summary>What the login screen shows: the servers to choose from, and the news.</summary>
static class ServerList
{
    static (int Id, string Name)[] Groups => [(1, Words.Say("西域", "The West")), (2, Words.Say("中原", "Heartland"))];

    public static void Join(GameServer server)
    {
        server.Web.Answer("client/list", asked => List(server, asked["uid"]?.ToString() ?? ""));
        server.Web.Answer("notice/getNotice", _ => new
        {
            noticeList = server.Notices.Select((notice, i) => new { noticeId = i + 1, name = notice.Title, content = notice.Text }),
        });
        server.Web.Answer("notice/page", asked => NoticePage(server, asked["language"]?.ToString() ?? ""));
    }

    /// <param name="language">Its number, by which a notice holds its words in each.</param>
    static WebPage NoticePage(GameServer server, string language)
    {
        return new("灯火长路 · The Lamplit Road", [.. server.Notices.Select(notice => (Words(notice.Title), Words(notice.Text)))]);

        string Words(string told) => told.StartsWith('{') ? JsonNode.Parse(told)?[language]?.ToString() ?? "" : told;
    }

    static object List(GameServer server, string uid)
    {
        var roles = server.Players.RolesOf(server.Players.Find(uid)).OrderByDescending(role => role.Played).ToList();
        var mine = roles.DistinctBy(role => role.Realm).ToDictionary(role => role.Realm);       // the one played last stands for the server
        var played = mine.Values.Select(role => server.Realms.First(realm => realm.Id == role.Realm)).ToList();
        return new
        {
            success = 1,
            groupInfo = Groups.Select(group => new
            {
                groupID = group.Id,
                groupName = group.Name,
                serverList = server.Realms.Where(realm => realm.Group == group.Id).Select(Show),
            }),
            recommend = server.Realms.Where(realm => !realm.Closed && !mine.ContainsKey(realm.Id)).Take(2).Select(Show),
            roles = played.Select(Show),
            lastLogin = played.Take(2).Select(Show),
        };

        object Show(Realm realm) => new
        {
            serverID = realm.Id,
            serverName = realm.Name,
            host = "127.0.0.1",
            port = realm.Entry,
            status = realm.Status(server.World.Playing(realm)),
            openTime = "2026-01-01 08:00:00",
            playerInfo = mine.TryGetValue(realm.Id, out var role)
                ? new { playerID = role.Id, level = role.Level, name = role.Name, profession = role.Career }
                : null,
        };
    }
}
