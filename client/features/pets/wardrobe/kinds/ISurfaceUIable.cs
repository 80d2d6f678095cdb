/// <summary>One kind of look as the wardrobe's screens see it: what is picked, what is his, and what he can ask the server for.</summary>
public interface ISurfaceUIable
{
    EnumSystemOpen GetSurfaceType();

    /// <summary>Begins with what he wears, or with the default.</summary>
    void Initial();

    /// <summary>What he wears; below 1 for nothing.</summary>
    int GetCurrentId();

    /// <summary>Picks a row and tries it on. Below 1 picks nothing; another id without a row changes nothing.</summary>
    void SetSelectContent(int key);

    /// <summary>When the picked row runs out; below 1 when it doesn't, or isn't his.</summary>
    long GetSelectLeftTime();

    /// <summary>What unlocking the picked row costs.</summary>
    List<GameReward>? GetConstDatas();

    List<ILimitable>? GetLimitDatas();

    /// <summary>-1 while nothing is picked, like its group and its colour.</summary>
    int GetSelectId();

    int GetSelectGroupId();

    int GetSelectColor();

    /// <summary>The first that was offered; -1 while there is none.</summary>
    int GetDefaultId();

    /// <summary>The picked row.</summary>
    AppearancePrototype? GetPrototype();

    AppearancePrototype? GetPrototype(int key);

    /// <summary>The words of the picked duration.</summary>
    string GeSelecttTimeDes();

    void SendMsgOnUnlock();

    void SendMsgGetOff();

    void SendMsgGetOn();

    /// <summary>Forgets the pick; what he tries on stays.</summary>
    void Release();

    /// <summary>True while he owns nothing of it, like the two below.</summary>
    bool IsLockColor(int groupId, int colorId);

    bool IsLockGroup(int groupId);

    bool IsLockKey(int key);

    /// <summary>-1 without such a row.</summary>
    int GetGroupId(int key);
}
