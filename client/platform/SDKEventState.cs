/// <summary>Whether the account service still owes an answer to a platform's login.</summary>
public enum SDKEventState { None, Progress }
