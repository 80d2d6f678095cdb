/// <summary>A cell that knows how to show an entry of a list. It is used again for others, so it sets all that it shows.</summary>
public interface ICell<in T>
{
    void Show(T entry);
}
