using Engine.UI;

/// <summary>A value of a piece before and after advancing.</summary>
public sealed record EquipAdvancedNum(string des, int leftNum, int rightNum);

/// <summary>Shows an <see cref="EquipAdvancedNum"/>, green where it grows.</summary>
public sealed class EquipAdvancedNumItem : Component
{
    [Child("name")] readonly Label title = null!;
    [Child("Label1")] readonly Label lbleft = null!;
    [Child("Label2")] readonly Label lbright = null!;
    [Child("bg")] readonly Sprite bg = null!;

    public void SetContent(EquipAdvancedNum data, int place)
    {
        int rise = data.rightNum - data.leftNum;
        bg.Enabled = place % 2 == 0;
        (title.Text, lbleft.Text) = (data.des, $"{data.leftNum}");
        lbright.Text = rise >= 1 ? $"[17BD51]{data.rightNum} (+{rise})[-]" : $"[FFF4DC]{data.rightNum}[-]";
    }
}
