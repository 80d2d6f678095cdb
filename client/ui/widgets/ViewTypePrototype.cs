/// <summary>A deed in a menu; the id is its EnumButtonFunction, the name what its button says.</summary>
public sealed class ViewTypePrototype : BasePrototype;
