/// <summary>A screen without content, which links and tables may still name.</summary>
public sealed class ChatOptionUI : BaseUI;
