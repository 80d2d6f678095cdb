/// <summary>What came of feeding a god weapon.</summary>
/// <param name="OldId">Its row before.</param>
public sealed record GodWeaponUpdateData(int OldId, GodWeapon ServerData)
{
    public int NewId => ServerData.TemplateID;

    /// <summary>Whether its level has changed.</summary>
    public bool IsUpdate => OldId != NewId;

    public GodWeaponPrototype? Data => GodWeaponPrototype.Of(NewId);

    /// <summary>Whether it has just learnt that skill; a long feeding may have passed the skill's level.</summary>
    public bool Unlocks(GodWeaponSkillPrototype skill) => IsUpdate && Data?.Group == skill.Group
        && skill.UnlockLevel <= Data.Level && skill.UnlockLevel > GodWeaponPrototype.Of(OldId)?.Level;
}
