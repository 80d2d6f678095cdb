namespace Server;

public sealed partial class BagStack
{
    /// <summary>Takes so many off as a stack of their own. The whole of it keeps its pid, and with it all that a piece is.</summary>
    public BagStack Split(int count, DocumentStore store)
    {
        Require(count > 0 && count <= Count, Texts.TooFewItems);
        var part = (BagStack)MemberwiseClone();
        if (count < Count) part.Pid = store.NextId();
        (part.Count, Count) = (count, Count - count);
        return part;
    }
}

/// <summary>Stacks that stay what they are while they go elsewhere and come back: to the warehouse, over the market.</summary>
public sealed partial class Bag
{
    /// <summary>A new stack that lies in no bag.</summary>
    public static BagStack Make(Player maker, Good good)
    {
        var stack = new Bag().NewStack(maker, good, Traits(maker.Server.Tables, good).Bound);
        stack.Count = (int)good.Count;
        return stack;
    }

    public BagStack TakeOut(Player owner, BagStack stack, int count)
    {
        var taken = stack.Split(count, owner.Server.Store);
        var push = new GCPushItemReduce { Result = done };
        push.AddBackpackInfo(stack.Record());
        owner.Send(push);
        if (stack.Count == 0) Stacks.Remove(stack);
        return taken;
    }

    /// <summary>Fills up stacks of its kind first. Where there is no room, the request is refused.</summary>
    public void PutIn(Player owner, BagStack stack, GoodsSource source)
    {
        var tables = owner.Server.Tables;
        int pile = Traits(tables, new(stack.Kind, stack.Id, stack.Count)).Pile;
        var push = new GCPushItemAdd { Result = done };
        foreach (var same in Stacks.Where(same => same.MergesWith(stack) && same.Count < pile && stack.Count > 0))
        {
            int added = Math.Min(stack.Count, pile - same.Count);
            (same.Count, stack.Count) = (same.Count + added, stack.Count - added);
            push.AddBackpackInfo(same.Record(source));
        }
        if (stack.Count > 0)
        {
            Require(Stacks.Count < Slots(tables), Texts.Storage_ToPackage_Full);
            stack.Slot = FirstFree(Stacks);
            Stacks.Add(stack);
            push.AddBackpackInfo(stack.Record(source));
        }
        owner.Send(push);
    }

    public static int FirstFree(List<BagStack> stacks) =>
        Enumerable.Range(0, stacks.Count + 1).Except(stacks.Select(stack => stack.Slot)).First();
}
