/// <summary>How much room a figure takes, in metres.</summary>
public readonly record struct BodyCapsule(Vector3 Centre, float Radius, float Height)
{
    public static readonly BodyCapsule Default = new(Vector3.UnitY, .5f, 2);

    /// <summary>From the column boxParam: centre, radius and height, five numbers in all.</summary>
    public static BodyCapsule Read(XmlRow element)
    {
        switch (element.Floats("boxParam", XmlUtil.Commas))
        {
            case [var x, var y, var z, var radius, var height]: return new(new(x, y, z), radius, height);
            case []: return Default;
            default:
                LogCtrl.Error("prototype boxparam error {0}", element.Find("id"));
                return Default;
        }
    }
}
