using Engine.UI;

/// <summary>A page of floors, each where its row puts it.</summary>
public sealed class ClimbTowerPageItem : Component, ICell<ITowerFloor[]>
{
    [Child("texture")] readonly Node _texture = null!;
    [Child("texture/floor")] readonly Node template = null!;

    readonly List<ClimbTowerItem> slots = [];

    public void Show(ITowerFloor[] floors)
    {
        while (slots.Count < floors.Length) slots.Add(_texture.AddChild(template).Get<ClimbTowerItem>()!);
        foreach (var (index, slot) in slots.Index())
        {
            slot.Node.Active = index < floors.Length;
            if (!slot.Node.Active) continue;
            var place = Vector2.Zero;
            XmlUtil.ParseString(floors[index].IconPos, XmlUtil.Commas, ref place);
            (slot.Node.Name, slot.Node.LocalPosition) = ($"floor{floors[index].PrototypeId}", new(place, 0));
            slot.SetItemContent(floors[index]);
        }
    }
}
