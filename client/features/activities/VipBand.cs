/// <summary>The VIP levels to which a row of an activity is offered; both ends are -1 where it names none.</summary>
public readonly record struct VipBand(int MinVipLv, int MaxVipLv)
{
    const int unset = -1;

    public static VipBand None => new(unset, unset);

    public bool IsSet => MinVipLv != unset && MaxVipLv != unset;

    public bool Excludes(int vipLevel) => IsSet && (vipLevel < MinVipLv || vipLevel > MaxVipLv);

    /// <summary>The band of a text with exactly two numbers; any other text leaves this one.</summary>
    public VipBand Read(string? vipLimit) =>
        XmlUtil.ParseString(vipLimit, XmlUtil.Commas) is [var low, var high]
        && int.TryParse(low, out int min) && int.TryParse(high, out int max)
            ? new(min, max)
            : this;
}
