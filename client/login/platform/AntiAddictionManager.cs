using System.Collections;
using System.Net.Http.Headers;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;

/// <summary>
/// Reports who plays, for the rules on how long people may. The service believes a record that is signed with the word it
/// shares with the game.
/// </summary>
public sealed class AntiAddictionManager : ComponentSingleton<AntiAddictionManager>
{
    const int gameId = 3071, online = 2;

    /// <summary>
    /// Called when the player enters a scene, and when he leaves his character. The present rules ask for no report then.
    /// </summary>
    public static void Send(bool entering) { }

    public void uploadOnline() => StartRoutine(Upload(online));

    IEnumerator Upload(int action)
    {
        string address = DeviceSettings.Current.PlayTimeAddress.TrimEnd('/') + "/interface/index";
        var answer = Task.Run(() =>
            Post(HttpTranslateManager.ChangeHttpHeadURL(address), Sign(Json.Write(Describe(action)), DeviceSettings.Current.PlayTimeSalt)));
        yield return Wait.Until(() => answer.IsCompleted);
        LogCtrl.Debug(answer.IsFaulted ? answer.Exception.InnerException!.Message : answer.Result);
    }

    /// <summary>Adds the signature to a JSON object: the digest of its text with the shared word behind it.</summary>
    public static string Sign(string json, string salt)
    {
        string sign = Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(json + salt)));
        return $"{json[..^1]},\"sign\":\"{sign}\",\"sign_type\":\"md5\"}}";
    }

    static UploadData Describe(int action)
    {
        var (user, login) = (EntityManager.User, ModuleHelper.loginModule);
        return new(action, EntityManager.UserId.ToString(), user?.entityName
            ?? "", GetAddress(), Clock.Machine.GetUtcNow().ToUnixTimeSeconds(), user?.curExp ?? 0,
            gameId, Game.Instance.PlatformTools.SDKUid, user?.level ?? 0, (login?.CurrentServerId ?? 0).ToString(),
            login?.CurrentServerHost ?? "", login?.CurrentServerPort ?? 0);
    }

    static string Post(string address, string json)
    {
        using var http = new HttpClient { MaxResponseContentBufferSize = Web.MostBytes };
        using var request = new HttpRequestMessage(HttpMethod.Post, address)
        {
            Content = new StringContent(json, new MediaTypeHeaderValue("application/json", "UTF-8"))
        };
        using var reply = http.Send(request);
        reply.EnsureSuccessStatusCode();
        using var text = new StreamReader(reply.Content.ReadAsStream());
        return text.ReadToEnd();
    }

    /// <summary>The last address of the last network; empty without any.</summary>
    static string GetAddress() => NetworkInterface.GetAllNetworkInterfaces()
        .SelectMany(network => network.GetIPProperties().UnicastAddresses)
        .LastOrDefault(found => found.Address.AddressFamily is AddressFamily.InterNetwork or AddressFamily.InterNetworkV6)
        ?.Address.ToString() ?? "";

    /// <summary>In the order and by the names that the service signs.</summary>
    sealed record UploadData(int action_type, string char_id, string char_name, string client_ip, long create_time, long exp,
        int game_id, string game_user_id, int level, string server_id, string server_ip, int server_port);
}
