using System.Runtime.CompilerServices;
using System.Text;

namespace com.quarn.common.message;

/// <summary>Reads the fields of a body; a body that is no message ends in an <see cref="InvalidMessageException"/>.</summary>
public ref struct CodedInput(ReadOnlySpan<byte> data)
{
    const int deepest = 64;

    ReadOnlySpan<byte> data = data;     // up to the end of the record that is being read
    int position;
    int depth;

    /// <summary>The next field's number and wire type, or 0 at the end of the body or record.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public uint ReadTag()
    {
        if (position >= data.Length) return 0;
        uint tag = (uint)ReadVarint();
        if (tag < 8) throw Invalid("A field has the number 0.");
        return tag;
    }

    public int ReadInt32() => (int)ReadVarint();

    public long ReadInt64() => (long)ReadVarint();

    public string ReadString() => Encoding.UTF8.GetString(ReadBytes());

    /// <summary>Fills a new record with the one that comes next, and returns it.</summary>
    public T ReadRecord<T>(T record) where T : PacketDistributed
    {
        int length = ReadLength();
        Enter();
        var outer = data;
        data = data[..(position + length)];
        record.MergeFrom(ref this, record);
        data = outer;
        depth--;
        return record;
    }

    /// <summary>How many values of a repeated field come one after the other, so that its list gets their size at once.</summary>
    public readonly int CountAhead(uint tag)
    {
        var ahead = this;
        int count = 0;
        do
        {
            ahead.Skip(tag);
            count++;
        }
        while (ahead.ReadTag() == tag);
        return count;
    }

    /// <summary>Passes over a field that the message does not know.</summary>
    public void Skip(uint tag)
    {
        const uint wireType = 7, varint = 0, fixed64 = 1, withLength = 2, groupStart = 3, fixed32 = 5;
        switch (tag & wireType)
        {
            case varint: ReadVarint(); break;
            case fixed64: Pass(8); break;
            case withLength: ReadBytes(); break;
            case groupStart: SkipGroup(tag + 1); break;
            case fixed32: Pass(4); break;
            default: throw Invalid("A field has no known wire type.");
        }
    }

    void SkipGroup(uint end)
    {
        Enter();
        for (uint tag; (tag = ReadTag()) != end; Skip(tag))
            if (tag == 0) throw EndsEarly();
        depth--;
    }

    void Enter()
    {
        if (++depth > deepest) throw Invalid("Records nest too deep.");
    }

    ReadOnlySpan<byte> ReadBytes()
    {
        int length = ReadLength();
        position += length;
        return data.Slice(position - length, length);
    }

    int ReadLength()
    {
        int length = (int)ReadVarint();
        if ((uint)length > (uint)(data.Length - position)) throw EndsEarly();
        return length;
    }

    void Pass(int count)
    {
        if (count > data.Length - position) throw EndsEarly();
        position += count;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    ulong ReadVarint()
    {
        if ((uint)position < (uint)data.Length && data[position] < 0x80) return data[position++];
        return ReadLongVarint();
    }

    ulong ReadLongVarint()
    {
        ulong value = 0;
        for (int shift = 0; shift < 70; shift += 7)
        {
            if ((uint)position >= (uint)data.Length) throw EndsEarly();
            byte next = data[position++];
            value |= (ulong)(next & 0x7F) << shift;
            if (next < 0x80) return value;
        }
        throw Invalid("A number is longer than 10 bytes.");
    }

    static InvalidMessageException EndsEarly() => Invalid("The body ends inside a field.");

    static InvalidMessageException Invalid(string why) => new(why);
}
