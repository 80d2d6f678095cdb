/// <summary>What a figure is about at the moment. None and Control have no state of their own.</summary>
public enum EntityLogicStateType { None, Idle, Run, Walk, Fight, Dead, Control, Hit, Stun, Immobilize, Down, BuffAni, Gather }
