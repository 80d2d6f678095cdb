/// <summary>What has changed in the mailbox.</summary>
public enum EnumMailOperateType { Initial, Addition, Delete, Refresh, RefreshAll }
