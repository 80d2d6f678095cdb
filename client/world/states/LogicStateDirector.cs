/// <summary>Makes the states that differ between the player and everybody else.</summary>
public static class LogicStateDirector
{
    public static LogicStateIdle CreateIdle(CharacterEntity entity) =>
        entity is UserEntity ? new UserLogicStateIdle(entity) : new LogicStateIdle(entity);
}
