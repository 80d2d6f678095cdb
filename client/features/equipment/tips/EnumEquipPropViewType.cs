/// <summary>The blocks of a piece's tip. "Strength" is refining, and "Lianjin" strengthening.</summary>
public enum EnumEquipPropViewType { Base, Strength, Lianjin, Wash }
