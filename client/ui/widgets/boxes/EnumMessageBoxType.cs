/// <summary>The buttons of a message box. The one that closes it always counts as cancel.</summary>
public enum EnumMessageBoxType
{
    /// <summary>None at all: a click beside the box closes it.</summary>
    none = -1,
    singleButton, singleButtonHideClose, doubleButton,
}

/// <summary>Which button a box presses by itself when its time is up.</summary>
public enum EnumMessageBoxCountDownType { None, OK, CenterOK, Cancel }
