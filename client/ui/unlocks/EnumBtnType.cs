/// <summary>Where a function has its button.</summary>
public enum EnumBtnType { None, MainBtn, TabBtn }
