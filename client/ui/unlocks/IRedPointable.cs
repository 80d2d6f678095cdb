/// <summary>Shows red points.</summary>
public interface IRedPointable
{
    void RefreshRedPoint(EnumSystemOpen systemOpen, bool show);
}
