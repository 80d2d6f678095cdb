using com.quarn.common.message;

namespace Tests.Protocol;

/// <summary>Reads damaged bodies: each gives a message or the one error, and allocates no more than its length allows.</summary>
static class Mutations
{
    const int bytesPerByte = 256, bytesPerError = 16_384;       // a record of two bytes becomes an object

    /// <summary>Reads so many, and returns how many were refused.</summary>
    public static int Read(int count, int seed)
    {
        int refused = 0;
        var random = new Random(seed);
        var samples = Enum.GetValues<MessageID>().Select(id => (id, body: Samples.Filled(id, random).ToByteArray())).ToArray();
        for (int i = 0; i < count; i++)
        {
            var (id, sample) = samples[random.Next(samples.Length)];
            byte[] body = Damage(sample, random);
            int most = body.Length * bytesPerByte + bytesPerError;
            if (IsRefused(id, body, out long allocated)) refused++;
            // The runtime itself needs memory for what it does the first time.
            if (allocated > most) IsRefused(id, body, out allocated);
            if (allocated > most) throw new InvalidOperationException($"{allocated} bytes allocated for {id} {Convert.ToHexString(body)}");
        }
        return refused;
    }

    static bool IsRefused(MessageID id, byte[] body, out long allocated)
    {
        long before = GC.GetAllocatedBytesForCurrentThread();
        bool refused = false;
        try { PacketDistributed.CreatePacket(id)!.ParseFrom(body); }
        catch (InvalidMessageException) { refused = true; }
        allocated = GC.GetAllocatedBytesForCurrentThread() - before;
        return refused;
    }

    static byte[] Damage(byte[] sample, Random random)
    {
        var body = new List<byte>(sample);
        for (int edits = random.Next(1, 5); edits > 0; edits--)
        {
            int place = random.Next(body.Count + 1), length = random.Next(body.Count - place + 1);
            switch (random.Next(6))
            {
                case 0: body.RemoveRange(place, body.Count - place); break;
                case 1: body.RemoveRange(place, Math.Min(length, 4)); break;
                case 2: body.Insert(place, (byte)random.Next(256)); break;
                case 3: body.InsertRange(place, body.GetRange(place, length)); break;
                case 4: body.InsertRange(place, [0xFF, 0xFF, 0xFF, 0xFF, (byte)random.Next(16)]); break;
                default: if (place < body.Count) body[place] ^= (byte)(1 << random.Next(8)); break;
            }
        }
        return [.. body];
    }
}
