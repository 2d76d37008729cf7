/*
 * Computes SHA-256 in managed code and returns its first word. Of pads the UTF-8 text to whole
 * blocks and passes them in order to Mix, which works each one into a state of eight words.
 * StoryReader.Enter builds the keys of story texts from the result, so a change in the outcome
 * would cut existing translations off from their texts.
 */
using System.Buffers.Binary;
using System.Numerics;
using System.Text;

namespace Mythloom.Game.Events;

/// <summary>
/// The start of a text's SHA-256. The platform's own needs OpenSSL on Linux, and ends the process if it is not installed.
/// </summary>
static class TextDigest
{
    const int BlockSize = 64, Rounds = 64, LengthSize = sizeof(ulong);

    static readonly uint[] FirstState = [0x6A09E667, 0xBB67AE85, 0x3C6EF372, 0xA54FF53A, 0x510E527F, 0x9B05688C, 0x1F83D9AB, 0x5BE0CD19];

    static readonly uint[] Keys =
    [
        0x428A2F98, 0x71374491, 0xB5C0FBCF, 0xE9B5DBA5, 0x3956C25B, 0x59F111F1, 0x923F82A4, 0xAB1C5ED5,
        0xD807AA98, 0x12835B01, 0x243185BE, 0x550C7DC3, 0x72BE5D74, 0x80DEB1FE, 0x9BDC06A7, 0xC19BF174,
        0xE49B69C1, 0xEFBE4786, 0x0FC19DC6, 0x240CA1CC, 0x2DE92C6F, 0x4A7484AA, 0x5CB0A9DC, 0x76F988DA,
        0x983E5152, 0xA831C66D, 0xB00327C8, 0xBF597FC7, 0xC6E00BF3, 0xD5A79147, 0x06CA6351, 0x14292967,
        0x27B70A85, 0x2E1B2138, 0x4D2C6DFC, 0x53380D13, 0x650A7354, 0x766A0ABB, 0x81C2C92E, 0x92722C85,
        0xA2BFE8A1, 0xA81A664B, 0xC24B8B70, 0xC76C51A3, 0xD192E819, 0xD6990624, 0xF40E3585, 0x106AA070,
        0x19A4C116, 0x1E376C08, 0x2748774C, 0x34B0BCB5, 0x391C0CB3, 0x4ED8AA4A, 0x5B9CCA4F, 0x682E6FF3,
        0x748F82EE, 0x78A5636F, 0x84C87814, 0x8CC70208, 0x90BEFFFA, 0xA4506CEB, 0xBEF9A3F7, 0xC67178F2,
    ];

    /// <summary>The first four bytes, as the number that they write.</summary>
    public static uint Of(string text)
    {
        int length = Encoding.UTF8.GetByteCount(text);
        // Leaves room for the marker byte and the length. A text of 55 bytes fits into one block,
        // (55 + 8) / 64 * 64 + 64 = 64, but 56 bytes need 128.
        byte[] message = new byte[(length + LengthSize) / BlockSize * BlockSize + BlockSize];
        Encoding.UTF8.GetBytes(text, message);
        // The marker follows the text directly, and the zeros up to the length come from the new
        // array.
        message[length] = 0x80;
        // The length is counted in bits: "abc" writes 24.
        BinaryPrimitives.WriteUInt64BigEndian(message.AsSpan(message.Length - LengthSize), (ulong)length * 8);
        // A copy, because Mix writes into the state and the next text must start from the same
        // values.
        uint[] state = [.. FirstState];
        for (int start = 0; start < message.Length; start += BlockSize) Mix(state, message.AsSpan(start, BlockSize));
        return state[0];
    }

    static void Mix(uint[] state, ReadOnlySpan<byte> block)
    {
        Span<uint> words = stackalloc uint[Rounds];
        // The first 16 words come from the block, the others from earlier words: word 16 uses
        // words 0, 1, 9 and 14. The sums here and below rely on uint overflow wrapping around.
        for (int i = 0; i < Rounds; i++)
            words[i] = i < BlockSize / sizeof(uint)
                ? BinaryPrimitives.ReadUInt32BigEndian(block[(i * sizeof(uint))..])
                : words[i - 16] + Spread(words[i - 15], 7, 18, words[i - 15] >> 3) + words[i - 7] + Spread(words[i - 2], 17, 19, words[i - 2] >> 10);
        var (a, b, c, d, e, f, g, h) = (state[0], state[1], state[2], state[3], state[4], state[5], state[6], state[7]);
        for (int i = 0; i < Rounds; i++)
        {
            uint first = h + Spread(e, 6, 11, BitOperations.RotateRight(e, 25)) + ((e & f) ^ (~e & g)) + Keys[i] + words[i];
            uint second = Spread(a, 2, 13, BitOperations.RotateRight(a, 22)) + ((a & b) ^ (a & c) ^ (b & c));
            (a, b, c, d, e, f, g, h) = (first + second, a, b, c, d + first, e, f, g);
        }
        uint[] mixed = [a, b, c, d, e, f, g, h];
        // Adds to the old state instead of replacing it, so that each block builds on those before
        // it.
        for (int i = 0; i < state.Length; i++) state[i] += mixed[i];
    }

    /// <summary>
    /// The caller supplies the third term, because it is a shift for the word list but a rotation
    /// in the rounds.
    /// </summary>
    static uint Spread(uint word, int once, int twice, uint rest) => BitOperations.RotateRight(word, once) ^ BitOperations.RotateRight(word, twice) ^ rest;
}
