/// <summary>Hears which tab has been selected.</summary>
public delegate void TabDelegate(int index);
