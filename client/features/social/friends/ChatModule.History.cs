/// <summary>The private talks of earlier runs.</summary>
public sealed partial class ChatModule
{
    const int mostLinesKept = 2006;     // a setting

    bool _isLoadLocalRecord;

    /// <summary>The server keeps no copy of a line that it has delivered, so a game that is killed would lose it.</summary>
    bool hasUnsavedLines;

    /// <summary>Lines that have come before the player was built stay, after the old ones.</summary>
    void LoadHistory(Notification notification)
    {
        if (_isLoadLocalRecord) return;
        _isLoadLocalRecord = true;
        FriendLocalRecord.Instance.Initial($"{EntityManager.UserId}", SystemPrototype.GetIntParam(mostLinesKept));
        TakeHistory();
    }

    void TakeHistory()
    {
        foreach (var (partner, talk) in FriendLocalRecord.Instance.LoadLocalRecord() ?? [])
        {
            foreach (var line in privateDict.GetValueOrDefault(partner) ?? []) Keep(talk, line);
            privateDict[partner] = talk;
            if (talk.LastOrDefault(line => line.From == partner) is { } latest) FriendModule.Instance.AddRecent(latest);
        }
    }

    static void ForgetDeleted(Notification notification)
    {
        if (notification.Content is not long character) return;
        FriendLocalRecord.Forget(character);
        AppConst.DropVoiceFolders(character);
    }

    /// <summary>Never before the load: the file would be that of the character before.</summary>
    void SaveHistory()
    {
        if (!_isLoadLocalRecord) return;
        hasUnsavedLines = false;
        if (!FriendLocalRecord.Instance.IsRead) TakeHistory();
        FriendLocalRecord.Instance.SaveChatRecord(privateDict);
    }
}
