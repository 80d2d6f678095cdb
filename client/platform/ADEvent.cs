/// <summary>What is counted about players.</summary>
public enum ADEvent { Register, Payment }
