/*
 * Carries out a click on a link: Follow matches its kind and fields, then shows a tip, opens a
 * screen, answers a team call or starts a transfer. The fields are the whole tag, so the first is
 * "msg", the second the kind, and the rest differ by kind. A kind without a case, such as Pet, and
 * a tag with too few fields match nothing.
 */
using System.Globalization;

/// <summary>What a click on a link in a chat line does. The fields are a stranger's: what can't be read does nothing.</summary>
public static class ChatItemOnClick
{
    const float nearEnough = 2;

    public static void Follow(EnumChatData kind, List<string> tag)
    {
        switch (kind, tag)
        {
            case (EnumChatData.Item, [_, _, _, _, var thing, ..]):
                ShowThing(thing);
                break;
            case (EnumChatData.Team, [_, _, _, { Length: > 0 } call, ..]):
                TeamModule.Instance.OneKeyCallBack(call);
                break;
            case (EnumChatData.UI, [_, _, _, var screen, var closesOthers, .. var rest]):
                // One unreadable number and nothing opens. Screen "12", closesOthers "1" and a
                // rest of "3" become [1, 12, 3], so OpenMutexUI gets [12, 3] and true.
                if (Numbers([closesOthers, screen, .. rest]) is [var closes, .. var opening]) Utilities.OpenMutexUI(opening, closes > 0);
                break;
            case (EnumChatData.Translate, [_, _, var scene, var x, var z, ..]):
                if (int.TryParse(scene, out int sceneId) && Metres(x) is { } east && Metres(z) is { } north)
                    MapTransferManager.TransferMapNone(sceneId, new Vector3(east, 0, north), null, nearEnough);
                break;
        }
    }

    static void ShowThing(string thing)
    {
        string[] values = thing.Split('|');
        // Split gives at least one part, so values[0] exists even for an empty field.
        if (!int.TryParse(values[0], out int bid)) return;
        if (bid == (int)EnumBID.Equip) TipsManager.Instance.ShowEquipTips(EquipModule.ParseFromString(thing), EnumItemViewType.Other);
        else if (bid == (int)EnumBID.Item) TipsManager.Instance.ShowItemTips(values);
    }

    static int[]? Numbers(string[] texts) => texts.All(text => int.TryParse(text, out _)) ? [.. texts.Select(int.Parse)] : null;

    /// <summary>
    /// The invariant culture makes "12.5" read alike under any locale of the player's machine.
    /// </summary>
    static float? Metres(string text) => float.TryParse(text, CultureInfo.InvariantCulture, out float metres) ? metres : null;
}
