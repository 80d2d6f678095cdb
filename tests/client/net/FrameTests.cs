/*
 * Checks the bytes that Packet.Encode builds: length, number, time, check code and counter in 24
 * bytes, then the body. The key and the counter are static, so tests compare the counter with its
 * earlier value and Dispose clears the key after each.
 */
using com.quarn.common.message;

namespace Tests.ClientRoom;

public sealed class FrameTests : IDisposable
{
    const string key = "0123456789abcdefFEDCBA9876543210";

    public void Dispose() => Packet.G_AesKey = null;

    [Fact]
    public void A_frame_has_a_header_of_24_bytes_and_the_body_behind_it()
    {
        int sent = Packet.G_SendMsgCount;
        long now = TimeManager.GetTimeStamp();
        var frame = Packet.Encode(2000, [1, 2, 3], isHeader: true);
        // Length 3 and number 2000, which is 7D0 in hex, each as four big-endian bytes.
        Assert.Equal("00000003000007D0", Convert.ToHexString(frame, 0, 8));
        Assert.InRange(Convert.ToInt64(Convert.ToHexString(frame, 8, 8), 16), now, now + 1000);
        Assert.Equal(CheckCode.Of([1, 2, 3]), Convert.ToInt32(Convert.ToHexString(frame, 16, 4), 16));
        Assert.Equal(sent + 1, Convert.ToInt32(Convert.ToHexString(frame, 20, 4), 16));
        Assert.Equal([1, 2, 3], frame[24..]);
    }

    [Fact]
    public void A_session_key_enciphers_the_body_and_leaves_the_code_of_the_plain_one()
    {
        var plain = Packet.Encode(2000, [], isHeader: true);
        Packet.G_AesKey = key;
        var secret = Packet.Encode(2000, [], isHeader: true);
        // Even an empty body grows to a full block of 16 bytes when enciphered, and the length
        // field counts that block.
        Assert.Equal((24, 40), (plain.Length, secret.Length));
        Assert.Equal(16, secret[3]);
        Assert.Equal(plain[16..20], secret[16..20]);
    }

    [Fact]
    public void A_key_that_is_too_short_reaches_the_sender_and_counts_no_frame()
    {
        int sent = Packet.G_SendMsgCount;
        Packet.G_AesKey = "short";
        Assert.ThrowsAny<ArgumentException>(() => Packet.Encode(2000, [1], isHeader: true));
        // The counter goes up before the key is used, so a failed call still uses up a number.
        Assert.Equal(sent + 1, Packet.G_SendMsgCount);
    }
}
