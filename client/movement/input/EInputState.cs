/// <summary>Whether the player may steer.</summary>
public enum EInputState { Enable, Disable, Unknown }
