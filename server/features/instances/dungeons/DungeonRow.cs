namespace Server;

/// <summary>A dungeon: its scene, its limits and its script.</summary>
/// <param name="TeamSizes">The least and the most members.</param>
/// <param name="Reward">For each member, when the script says that it is over.</param>
/// <param name="ActId">The activity of the calendar that counts its runs.</param>
[Table("Dungeon")]
public sealed record DungeonRow(
    int Id, int SceneId, int EventId, int SingleOrTeam, [Column("number")] int[] TeamSizes, int Level, int LevelMax,
    [Column("openTime")] int Seconds, Goods Reward, int ActId)
{
    public bool IsForTeams => SingleOrTeam == 2;
}

/// <summary>A step of a script: the server's own, or one that clients play and report.</summary>
[Table("DungeonEvent")]
public sealed record EventRow(int Id, [Column("func")] int[] Functions, int TriggerType, int GuideId, int Next)
{
    public bool IsServers => TriggerType == 1;
}

/// <summary>What a script can ask of the server. Each line of a function's parameters stands between bars.</summary>
public enum ScriptFunction
{
    /// <summary>Lines of "npc,x,z", with ",facing x,facing z" and ",object id" where clients' functions name it.</summary>
    Spawn = 101,

    /// <summary>Waits until no monster lives. With "message" it reminds once who doesn't fight.</summary>
    AwaitKills = 102,

    /// <summary>Waits for its delay.</summary>
    Wait = 103,

    /// <summary>Waits for a player within "x,z,metres"; with ",message" it calls him every few seconds.</summary>
    AwaitArrival = 104,

    /// <summary>Takes away the NPCs with these object ids.</summary>
    Remove = 105,

    /// <summary>The dungeon is won and pays.</summary>
    Over = 108,

    /// <summary>Its delay is the time that is left from now on.</summary>
    NewClock = 112,

    /// <summary>Clients walk an NPC by "object|x,y,z". The server puts it there too, or it would leave their view.</summary>
    ClientsWalkNpc = 204,

    /// <summary>A new clock, as a function of the clients; the time is its parameter.</summary>
    ClientsNewClock = 217,
}

/// <summary>One thing that an event of a dungeon's script does.</summary>
/// <param name="Delay">Milliseconds.</param>
[Table("DungeonEventFunc")]
public sealed record ScriptFunctionRow(ScriptFunction Type, int Delay, [Column("param")] string Text)
{
    /// <summary>Read only when asked for: some of the clients' functions have words in theirs.</summary>
    public double[][] Param => field ??= Columns.Read<double[][]>(Text);
}
