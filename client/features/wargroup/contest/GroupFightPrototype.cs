/// <summary>The boss of a day of the week, from Monday as 1, and how it stands in the lobby.</summary>
public sealed partial class GroupFightPrototype : BasePrototype
{
    [Column("npcId"), Row<NPCPrototype>] public int NPCId { get; private set; }
    public Vector3 Scale { get; private set; }
    [Column("pos")] public Vector3 Position { get; private set; }

    public NPCPrototype? Boss => NPCPrototype.Of(NPCId);

    public static GroupFightPrototype? Of(DayOfWeek day) =>
        GroupFightPrototype.Of(day == DayOfWeek.Sunday ? 7 : (int)day);
}
