/// <summary>Builds a figure out of parts; scripts use it.</summary>
public static partial class Utilities
{
    /// <summary>Gives a figure one body made of the parts' meshes, in the place of what it wore. A mount below it stays.</summary>
    public static void CustomerCharactor(Node? rootObject, params object?[] partObjList)
    {
        if (rootObject == null || partObjList.Contains(null)) return;
        var meshes = new List<Mesh>();
        foreach (object? part in partObjList)
        {
            if (part is not Node node) LogCtrl.Warn(rootObject.Name + " 有部分装备加载错误 或者是 传的装备内容不对");
            else meshes.AddRange(node.GetAllBelow<FigureRenderer>(inactiveToo: true).Select(renderer => renderer.Mesh).OfType<Mesh>());
        }
        int mounts = Layers.Of("Horse");
        var worn = rootObject.GetAllBelow<FigureRenderer>(inactiveToo: true).FindAll(renderer => renderer.Node.Layer != mounts);
        if (worn.Count == 0 || meshes.Count == 0) return;
        foreach (var other in worn.Skip(1)) other.Node.DestroyNow();
        worn[0].Mesh = Mesh.Join(meshes);
    }

    /// <summary>Puts a weapon that is built into the program into a figure's hand.</summary>
    public static Node ChangeWeapon(Node charactor, string weaponPath)
    {
        if (charactor.Find("Bip01 Prop1") is { } hand && Resources.Load<Node>(weaponPath) is { } weapon)
            weapon.Copy(hand).Place(Vector3.Zero, Quaternion.Identity, weapon.LocalScale);
        return charactor;
    }
}
