/// <summary>What happens to somebody's mark of unread lines.</summary>
public enum EnumOperateType { Addition = 3, Delete = 4 }
