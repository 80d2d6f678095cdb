/// <summary>What happens in a scene. Tables hold other numbers too.</summary>
public enum EnumSceneType
{
    None = 0, Arena = 30, Dungeon = 40, Shrine = 50, GreatWall = 60, ClimbTower = 90, TeamClimb = 91, SingleLimitDungeon = 92,
    MultiLimitDungeon = 93, WarGroup = 100, WarGroupFight = 101, LastGreatWall = 64, FortressWar = 190, LastFortressWar = 194,
    BossHome = 200, IdentityBossHome = 210,
}
