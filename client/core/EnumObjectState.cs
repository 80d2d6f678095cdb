/// <summary>The life of the application object, a module or a screen.</summary>
public enum EnumObjectState { None, Initial, Loading, Ready, Disabled, Closing }
