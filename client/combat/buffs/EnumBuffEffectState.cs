/// <summary>The ways in which a buff takes control of somebody.</summary>
public enum EnumBuffEffectState { Down = 10, Dizziness = 3030, Freeze = 3035, Immobilize = 3038 }
