/*
 * Checks the helpers that find, copy and empty nodes of the scene, those that keep shown items in
 * step with a list or a map, and the counter that holds a limited number of values under a key.
 * The constructor starts the engine's runtime anew for each test. Destroyed nodes go away with the
 * next frame, so tests look once before Runtime.Frame and once after it.
 */
using System.Numerics;
using Engine;

namespace Tests.ClientRoom;

public class SceneHelperTests
{
    sealed class Item : Component
    {
        public string Shown = "";
    }

    public SceneHelperTests() => Runtime.Start(new Devices());

    /// <summary>
    /// Arguments are evaluated first, so a nested call builds the tree from its leaves up to the
    /// root.
    /// </summary>
    static Node Tree(string name, params Node[] children)
    {
        var node = new Node(name);
        foreach (var child in children) child.SetParent(node, keepWorld: false);
        return node;
    }

    [Fact]
    public void A_name_is_found_among_the_children_first_then_tree_by_tree_and_a_path_only_from_the_top()
    {
        // Two nodes share a name: one three levels down under A, the other two levels down under
        // B. The deeper one is found first, because A's whole tree is searched before B's.
        Node deep = new("N"), near = new("N");
        var root = Tree("root", Tree("A", Tree("X", deep)), Tree("B", near));
        Assert.Same(deep, ObjectCommon.GetChild(root, "N"));
        Assert.Same(near, ObjectCommon.GetChild(root, "B/N"));
        // X isn't a child of the root itself, and a path must start with one.
        Assert.Null(ObjectCommon.GetChild(root, "X/N"));
        Assert.Null(ObjectCommon.GetChild(root, "root"));
        Assert.Same(root, ObjectCommon.GetChild(root, "root", includeSelf: true));
        Assert.Same(root, ObjectCommon.GetParentObject(deep, "root"));
        // The first flag drops the root's name and the leading slash, the second drops the node's
        // own name. With both, nothing is left of the root, and the answer is null.
        Assert.Equal(("/root/A/X/N", "A/X/N", "/root/A/X"),
            (Util.GetObjPath(deep, false, false), Util.GetObjPath(deep, true, false), Util.GetObjPath(deep, false, true)));
        Assert.Null(Util.GetObjPath(root, true, true));
    }

    [Fact]
    public void Emptied_objects_are_empty_at_once_and_a_copy_stands_in_the_middle()
    {
        // Inactive, moved and scaled, so that each value the copy must not take over differs from
        // the expected one.
        var template = new Node("item") { Active = false, LocalPosition = Vector3.One, LocalScale = new(2) };
        var root = Tree("root", Tree("a", new Node("b")));
        var b = ObjectCommon.GetChild(root, "b")!;
        var copy = ObjectCommon.Instantiate(template, root);
        Assert.Equal((true, Vector3.Zero, Vector3.One), (copy.ActiveInTree, copy.LocalPosition, copy.LocalScale));
        ObjectCommon.DestoryChildren(root);
        // The comparison with null tells whether a node is destroyed: b still exists here, though
        // switched off, and equals null after the frame.
        Assert.True(root.Children.Count == 0 && !b.Active && b != null);
        Runtime.Frame(.1f);
        Assert.True(b == null && copy == null);
    }

    [Fact]
    public void Items_follow_a_list_and_wait_hidden_when_it_shrinks()
    {
        int made = 0;
        var items = new List<Item>();
        void Fill(params string[] data) =>
            Utilities.SetListData(items, data, () => { made++; return new Node().Add<Item>(); }, (item, text) => item.Shown = text);
        Fill("a", "b", "c");
        Fill("x");
        Assert.Equal([true, false, false], items.Select(item => item.Node.Active));
        // The two hidden items are used again, so the factory has run three times in all.
        Fill("1", "2", "3");
        Assert.Equal(["1", "2", "3"], items.Where(item => item.Node.Active).Select(item => item.Shown));
        Assert.Equal(3, made);
    }

    [Fact]
    public void Items_follow_a_map_and_wait_under_keys_of_their_own()
    {
        int made = 0;
        var items = new Dictionary<int, Item>();
        // Hidden items need keys too. The data's keys are positive, so the first free negative one
        // can't meet them.
        int Spare() { int key = -1; while (items.ContainsKey(key)) key--; return key; }
        void Fill(params int[] keys) => Utilities.SetDictionaryData(items, keys.ToDictionary(key => key, key => $"{key}"),
            () => { made++; return new Node().Add<Item>(); }, (item, text) => item.Shown = text, Spare);
        Fill(1, 2, 3, 4, 5);
        // Five items for two keys: two serve 7 and 8, and the other three wait under -1, -2 and
        // -3.
        Fill(7, 8);
        Assert.Equal([-3, -2, -1, 7, 8], items.Keys.Order());
        Assert.Equal(["7", "8"], items.Values.Where(item => item.Node.Active).Select(item => item.Shown));
        Fill(1, 2, 3, 4, 5);
        Assert.Equal((5, 5), (made, items.Count));
    }

    [Fact]
    public void A_counter_forgets_keys_without_values_and_destroys_what_is_too_much()
    {
        var counter = new CommonCounter<string, Node> { maxCount = 2 };
        Node a = new("a"), b = new("b"), c = new("c");
        // The second a is a duplicate and leaves the count at 1. With a and b the limit of 2 is
        // reached, so c isn't kept, and autoDestory has it destroyed.
        Assert.Equal([1, 1, 2, 2],
            [counter.AddValue("k", a), counter.AddValue("k", a), counter.AddValue("k", b), counter.AddValue("k", c, autoDestory: true)]);
        Runtime.Frame(.1f);
        Assert.True(c == null);
        Assert.Same(b, counter.PopupValue("k"));
        // Taking out the last value removes the key as well, which the empty list of types shows.
        Assert.Equal(0, counter.RemoveValue("k", a));
        Assert.Empty(counter.GetAllTypes());
    }
}
