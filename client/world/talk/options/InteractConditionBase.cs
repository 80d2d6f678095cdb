/// <summary>One thing that an NPC offers: whether it does now, and what choosing it does. It lives as long as its menu.</summary>
public abstract class InteractConditionBase
{
    public NpcInteractivePrototype InteractData { get; private set; } = null!;

    /// <summary>Who offers it; none when a screen runs it.</summary>
    public BaseEntity? InteractTarget { get; private set; }

    public long? NpcId => InteractTarget?.entityId;

    /// <summary>The row's parameter, if it is one whole number.</summary>
    public int? Number => int.TryParse(InteractData.StrParam, out int number) ? number : null;

    public virtual void Initial(NpcInteractivePrototype row, BaseEntity? entity) => (InteractData, InteractTarget) = (row, entity);

    /// <summary>Asked once, before the option is shown or run.</summary>
    public abstract bool CanInteract();

    public virtual void ExcuteSomthing() => CloseUI();

    /// <summary>The talk window has closed.</summary>
    public virtual void OnRelease() { }

    protected static void CloseUI() => Screens.CloseMutexUI(EnumUIType.Panel_NPCDialogueUI);
}
