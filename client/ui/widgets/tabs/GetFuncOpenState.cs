/// <summary>Says whether the function behind a tab is open.</summary>
public delegate bool GetFuncOpenState();
