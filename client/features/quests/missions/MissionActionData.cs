using System.Globalization;

/// <summary>One thing that a quest shows. However wrong its row is, the callback runs: the quest waits for it.</summary>
public sealed record MissionActionData(int key, int type, string param, Action? callback)
{
    const int nothing = 1, subtitle = 2, movie = 3, tip = 4, effect = 5;

    /// <summary>Between commas of either width; empty when one of them is no number.</summary>
    public static float[] Numbers(string text)
    {
        string[] parts = text.Split(XmlUtil.Commas);
        var numbers = new float[parts.Length];
        for (int i = 0; i < parts.Length; i++)
            if (!float.TryParse(parts[i], CultureInfo.InvariantCulture, out numbers[i])) return [];
        return numbers;
    }

    public void EventTriggerType()
    {
        switch (type)
        {
            case nothing: break;
            case movie:
                if (ExecutePlayMovie()) return;
                break;
            case subtitle:
                if (ExecutePlaySubtitle()) return;
                break;
            case tip: MissionManager.Instance.AfterMovie(ExecutePlayTips); break;
            case effect: ExceutePlayEffect(); break;
            default: LogCtrl.Error($"A quest asks for the unknown action {type}."); break;
        }
        ExecuteAction();
    }

    void ExecuteAction() => callback?.Invoke();

    /// <summary>"message|unused|letters a second". True when the page has taken the callback over.</summary>
    bool ExecutePlaySubtitle()
    {
        if (param.Split('|', StringSplitOptions.RemoveEmptyEntries) is not [var message, _, var pace] || !int.TryParse(message, out int id))
        {
            LogCtrl.Error(" PlaySubtitle  Param Error  " + param);
            return false;
        }
        if (!int.TryParse(pace, out int speed)) LogCtrl.Error(" PlaySubtitle  speed Error  ");
        var page = new MissionSubtitleUI.MissionSubititleParam(LangStringDefine.GetString(id), speed, callback);
        MissionManager.Instance.AfterMovie(() => MissionSubtitleUI.Open(page));
        return true;
    }

    /// <summary>"cut-scene". True when it has taken the callback over.</summary>
    bool ExecutePlayMovie()
    {
        if (!int.TryParse(param, out int id)) return false;
        MissionManager.Instance.PlayMovie(true);
        CinemaManager.Instance.PlayCutscene(id, _ =>
        {
            MissionManager.Instance.PlayMovie(false);
            callback?.Invoke();
        }, null);
        return true;
    }

    /// <summary>"message|sound".</summary>
    void ExecutePlayTips()
    {
        var ids = BasePrototype.GetPrototypeListInt(param.Replace('|', ','));
        if (ids is [var message, ..]) MessageTipsManager.ShowMessage(message);
        if (ids is [_, var sound, ..]) AudioManager.Instance.PlayAudio(sound);
    }

    /// <summary>"effect|place|facing".</summary>
    void ExceutePlayEffect()
    {
        if (param.Split('|') is not [var first, var place, var facing] || !int.TryParse(first, out int id)) return;
        if (ParticelPrototype.Of(id) is not { } row) return;
        long bearer = row.type == EAttachType.World ? 0 : EntityManager.UserId;
        ParticelAttachManager.Instance.AddAttachFxByEffectID(id, bearer, position: Vector(place), face: Vector(facing), isUsers: true);
    }

    static Vector3 Vector(string text)
    {
        switch (Numbers(text))
        {
            case [var x, var y]: return new(x, y, 0);
            case [var x, var y, var z]: return new(x, y, z);
            default:
                LogCtrl.Error($"\"{text}\" is neither two nor three numbers.");
                return default;
        }
    }
}
