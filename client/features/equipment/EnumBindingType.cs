/// <summary>Whether a piece is bound to whoever picks it up.</summary>
public enum EnumBindingType { PickBinding = 1, UnBinding }
