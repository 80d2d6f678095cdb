/// <summary>A part of a model is there.</summary>
public delegate void InstanceLoadedCallBack();
