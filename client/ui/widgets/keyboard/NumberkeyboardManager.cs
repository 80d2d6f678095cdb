/// <summary>
/// Asks the player for a number. The listener hears every change; the number of <see cref="EnumNumberInputType.Finish"/> counts.
/// </summary>
public static class NumberkeyboardManager
{
    const int usualMost = 999;

    /// <param name="pos">Where the keys stand, from the window's middle.</param>
    public static void OpenNumberKeyboard(Vector3 pos, int curNum, int min, int maxNum, Action<EnumNumberInputType, int>? callback) =>
        Screens.OpenMutexUI(EnumUIType.Panel_NumKeyboard, [pos, curNum, min, maxNum, callback]);

    public static void OpenNumberKeyboardDefault(Vector3 pos, int cur, int maxCount, Action<EnumNumberInputType, int>? callback) =>
        OpenNumberKeyboard(pos, cur, 1, maxCount, callback);

    public static void OpenNumberKeyboard(Vector3 pos, int maxCount, Action<EnumNumberInputType, int>? callback) =>
        OpenNumberKeyboard(pos, 1, 1, maxCount, callback);

    public static void OpenNumberKeyboard(Vector3 pos, int min, int maxCount, Action<EnumNumberInputType, int>? callback) =>
        OpenNumberKeyboard(pos, 1, min, maxCount, callback);

    public static void OpenNumberKeyboard(Vector3 pos, Action<EnumNumberInputType, int>? callback) =>
        OpenNumberKeyboard(pos, 1, 1, usualMost, callback);
}
