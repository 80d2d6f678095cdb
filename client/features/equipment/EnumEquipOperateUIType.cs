/// <summary>What can be done with equipment; 1 to 8 are also the pages of the smith's window.</summary>
public enum EnumEquipOperateUIType { None, Strengthen, Refine, Combine, Wash, Inherit, Forge, Advance, Rebuild, GemOperate }
