using Engine.UI;

/// <summary>Asked before a page is shown.</summary>
/// <param name="isClick">The player has clicked the toggle; else the code wants the page.</param>
public delegate EnumActiveType ClickToggleHandler(Toggle toggle, int index, bool isClick);
