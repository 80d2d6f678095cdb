using System.Runtime.CompilerServices;

namespace Karvell.Daved.Bit;

/// <summary>Single bits of whole numbers of any width; bit 0 is the lowest.</summary>
public static class BitHelper
{
    public static int BitSetN<T>(ref T data, int nBit) where T : struct, IBinaryInteger<T>
    {
        if (!Has<T>(nBit)) return CErrCode.ERR_BASE_BIT_PARAMETER_ERROR;
        data |= T.One << nBit;
        return CErrCode.ERR_CommonSuccess;
    }

    public static int BitResetN<T>(ref T data, int nBit) where T : struct, IBinaryInteger<T>
    {
        if (!Has<T>(nBit)) return CErrCode.ERR_BASE_BIT_PARAMETER_ERROR;
        data &= ~(T.One << nBit);
        return CErrCode.ERR_CommonSuccess;
    }

    /// <summary>False also for a bit that the type doesn't have.</summary>
    public static bool BitCheck<T>(T data, int nBit) where T : struct, IBinaryInteger<T> =>
        Has<T>(nBit) && (data & T.One << nBit) != T.Zero;

    static bool Has<T>(int nBit) => (uint)nBit < 8 * Unsafe.SizeOf<T>();
}
