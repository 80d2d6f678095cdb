/// <summary>A contract changes the car while the team votes on it; a refusal takes that back.</summary>
public sealed partial class CommodityCarData
{
    static readonly char[] pairSeparators = [';', ':'];

    int savedPathId;
    List<AttributeDataLong> savedCarAttributes = [];

    /// <param name="text">Between bars, as far as given: car's bonuses, profit, leg, guards, team's bonuses, shield, bottom rate.</param>
    public void InitialAttribute(string text)
    {
        LogCtrl.Debug("InitialAttribute   {0}", text);
        if (text is "") return;
        string[] fields = text.Split('|');
        if (fields[0] is "") LogCtrl.Error("InitialAttribute Is Null {0}", text);
        else if (Bonuses(fields[0], "InitialAttribute Is Null ") is { } bonuses) Apply(bonuses, fields);
    }

    /// <summary>Remembers how the car is now, and puts it on a leg that isn't agreed yet.</summary>
    public void SetTempPathId(int pathId)
    {
        Remember();
        SetPathId(pathId);
    }

    public void ClearTempPathId()
    {
        (ListCarAttributies, ListTeamAttributies) = ([.. savedCarAttributes], []);
        SetPathId(savedPathId);
    }

    void Remember() => (savedPathId, savedCarAttributes) = (PathId, [.. ListCarAttributies]);

    void Apply(List<AttributeDataLong> bonuses, string[] fields)
    {
        const int profit = 1, leg = 2, guards = 3, teamBonuses = 4, shield = 5, bottomRate = 6;
        if (fields.Length > leg) SetTempPathId(Number(leg));
        else Remember();
        ListCarAttributies = bonuses;
        if (fields.Length > profit) Profit = Number(profit);       // after the leg, which works out one of its own
        if (fields.Length > guards) SetPlayerIds(XmlUtil.ParseString<long>(fields[guards], XmlUtil.Commas));
        if (fields.Length > teamBonuses && fields[teamBonuses] is not "")
        {
            if (Bonuses(fields[teamBonuses], "InitialAttribute22 Is Null ") is not { } ofTeam) return;
            ListTeamAttributies = ofTeam;
        }
        if (fields.Length > shield) SetShieldHp(Number(shield));
        if (fields.Length > bottomRate) SetMinRate(Number(bottomRate));
        LogCtrl.Debug(" InitialAttribute   {0}", fields.Length);

        int Number(int field) => XmlUtil.ParseString<int>(fields[field]);
    }

    static List<AttributeDataLong>? Bonuses(string field, string complaint)
    {
        List<AttributeDataLong> bonuses = [];
        foreach (string entry in XmlUtil.ParseString(field, XmlUtil.Commas))
        {
            if (XmlUtil.ParseString<long>(entry, pairSeparators) is not [var key, var value])
            {
                LogCtrl.Error("{0}{1}", complaint, entry);
                return null;
            }
            bonuses.Add(new((int)key, value));
        }
        return bonuses;
    }
}
