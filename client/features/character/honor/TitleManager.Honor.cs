/// <summary>The red point of the ranks of honour.</summary>
public sealed partial class TitleManager
{
    /// <summary>Until the page has been seen, it also lights when only the items are missing.</summary>
    public bool firstShowHonorRed { get; private set; } = true;

    public bool IsHonorTitleShowRedPoint()
    {
        if (EntityManager.User is not { } user) return false;
        var own = HonorTitlePrototype.Of(user.GetIntAttribute((int)EnumAttributeType.HonorTitle));
        if (HonorTitlePrototype.Of(own?.nextId ?? 0) is not { } next) return false;
        if (user.GetIntAttribute((int)EnumAttributeType.Fighting) < next.power) return false;
        return next.cost?.IsCostEnough(showTip: false) != false || firstShowHonorRed;
    }

    /// <summary>The player looks at the page, and so knows what it could tell him.</summary>
    public void SeeHonorPage()
    {
        CheckRedPoint();
        if (!firstShowHonorRed || !IsHonorTitleShowRedPoint()) return;
        firstShowHonorRed = false;
        MainUIRedPointListioner.UpdateRedPointState(EnumSystemOpen.Honor, false);
    }
}
