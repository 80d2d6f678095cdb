/// <summary>What a frame's body holds; the game connection only ever carries messages.</summary>
public enum ServerDataType { stream = 0, str = 1, json = 2, protobuf = 3 }
