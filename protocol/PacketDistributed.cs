namespace com.quarn.common.message;

/// <summary>What every message and record has in common: its number, and the way to bytes and back.</summary>
/// <remarks>
/// Fill a message before it is first sized or sent: a message and its records remember their sizes for good.
/// </remarks>
public abstract partial class PacketDistributed
{
    /// <summary>The message's number; 0 in a record that was made with its constructor.</summary>
    public MessageID packetID { get; private set; }

    public abstract int SerializedSize();
    public abstract void WriteTo(ref CodedOutput data);
    public abstract PacketDistributed MergeFrom(ref CodedInput input, PacketDistributed _Inst);
    public abstract bool IsInitialized();

    public MessageID getMessageID() => packetID;

    /// <summary>Makes the empty message of a number, or null for a number that no message has.</summary>
    public static PacketDistributed? CreatePacket(MessageID packetID)
    {
        var packet = Create((int)packetID);
        if (packet != null) packet.packetID = packetID;
        return packet;
    }

    /// <summary>The body as clients write it: records that were never set are in it, empty.</summary>
    public byte[] ToByteArray()
    {
        if (!IsInitialized()) throw new InvalidMessageException("Request data have not set");
        var body = new byte[SerializedSize()];
        var output = new CodedOutput(body);
        WriteTo(ref output);
        output.CheckFull();
        return body;
    }

    /// <summary>The body as servers write it: without the records that were never set.</summary>
    /// <remarks>It remembers no size, so a record may change and be sent again.</remarks>
    public byte[] ToSparseByteArray()
    {
        var output = CodedOutput.Sparse();
        try
        {
            WriteTo(ref output);
            return output.ToArray();
        }
        finally
        {
            output.Dispose();
        }
    }

    /// <summary>Fills this message from a body.</summary>
    public PacketDistributed ParseFrom(ReadOnlySpan<byte> data)
    {
        var input = new CodedInput(data);
        return MergeFrom(ref input, this);
    }
}
