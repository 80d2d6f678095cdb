/// <summary>How far the last cut-scene has come.</summary>
public enum EnumCinemaState { None, Start, Playing, Pause, End }
