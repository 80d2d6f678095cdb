/*
 * Checks that each pair of Encryption methods gives its text back, that bad input throws, and that
 * the digests match known values. Keys are static, so the constructor sets them all again before
 * each test, even after one has removed a key.
 */
namespace Tests.ClientRoom;

public class CipherTests
{
    public CipherTests()
    {
        // 40 and 5 letters are no key or block length of AES or DES, so the code that uses these
        // two has to fit them first.
        Encryption.Key = new string('k', 40);
        Encryption.IV = "short";
        Encryption.AesKey = "01234567890123456789012345678901";
        Encryption.encryptDESKey = "12345678";
        Encryption.EncryptDESKeys = [1, 2, 3, 4, 5, 6, 7, 8];
    }

    [Theory]
    [InlineData("")]
    [InlineData("灯火长路")]
    [InlineData("sixteen letters.")]
    public void Every_cipher_gives_its_text_back(string text)
    {
        Assert.Equal(text, Encryption.Decrypt(Encryption.Encrypt(text)));
        Assert.Equal(text, Encryption.Decrypto(Encryption.Encrypto(text)));
        Assert.Equal(text, Encryption.DecryptDES(Encryption.EncryptDES(text)));
        Assert.Equal(text, Encryption.DESDecrypt(Encryption.DESEncrypt(text, "12345678", "87654321"), "12345678", "87654321"));
    }

    [Theory]
    [InlineData("no base64!")]
    [InlineData("AAAA")]
    public void What_cant_be_deciphered_never_passes_for_plain_text(string text) =>
        Assert.ThrowsAny<Exception>(() => Encryption.DecryptDES(text));

    [Fact]
    public void A_key_that_nobody_set_is_named()
    {
        Encryption.AesKey = null!;
        Assert.Contains("AesKey", Assert.Throws<InvalidOperationException>(() => Encryption.Encrypt("text")).Message);
    }

    [Fact]
    public void Digests_and_the_scramble_are_as_told()
    {
        Assert.Equal("900150983cd24fb0d6963f7d28e17f72", Encryption.GetMD5Hash("abc"));
        // The short digest is the middle 16 of the 32 digits, in capitals.
        Assert.Equal("3CD24FB0D6963F7D", Encryption.GetMd5_16("abc"));
        // A copy is scrambled, so the comparisons still hold if the method works in place.
        byte[] bytes = [.. Enumerable.Range(0, 40).Select(i => (byte)i)], scrambled = Encryption.EncryptVerySimple([.. bytes]);
        Assert.NotEqual(bytes, scrambled);
        Assert.Equal(bytes, Encryption.DecryptVerySimple(scrambled));
    }
}
