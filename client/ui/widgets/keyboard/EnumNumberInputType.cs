/// <summary>
/// What a <see cref="NumberKeyboardUI"/> tells: the number is the least or the most there is, or one as typed, or the last word.
/// </summary>
public enum EnumNumberInputType { Min, Max, Update, Finish }
