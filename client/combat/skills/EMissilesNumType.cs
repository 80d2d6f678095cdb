/// <summary>Whether missiles fly at the main target or at all.</summary>
public enum EMissilesNumType { Single, Multi }
