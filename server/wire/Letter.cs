namespace Server;

/// <summary>A message as it will leave. It is written down when it is sent, so its records may change afterwards.</summary>
readonly record struct Letter(int Number, byte[] Body, int Result)
{
    public Letter(PacketDistributed message, int result = 0)
        : this((int)MessageNumbers.Of(message), message.ToSparseByteArray(), result) { }
}
