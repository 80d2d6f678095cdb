/// <summary>An asset is ready, or there is none.</summary>
public delegate void ObjectLoadComplete(string path, EngineObject? asset);
