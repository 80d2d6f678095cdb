/// <summary>A wish for a floating text over somebody; it comes with the notification SHOW_HUD_NUM.</summary>
public sealed record HUDTextStringData(EnumHUDType HUDType, string Content, EnumHUDTarget TargetType);
