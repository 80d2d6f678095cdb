/// <summary>Takes what was just read; false when the connection can't go on with it.</summary>
public delegate bool DataProcess(byte[] data, int length);
