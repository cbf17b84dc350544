using System.Security.Cryptography;
using System.Text;
using Formats;
using Network;

/// <summary>The cipher of request and reply bodies, with the key of the settings.</summary>
public static class AESManager
{
    const string random_string_chars_ = "0123456789abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ";

    static BodyCipher? rijndael_;

    public enum AESType
    {
        NONE,
        NORMAL,
        PROJECT_MANAGER,
    }

    /// <summary>A text that nobody can foresee, as a request's iv must be.</summary>
    public static string RandomString(int length) => RandomNumberGenerator.GetString(random_string_chars_, length);

    /// <summary>Null without a cipher; the bootstrap service shares the key of the game server.</summary>
    public static byte[]? GetKey(AESType type) => type == AESType.NONE ? null : Config.Current.ApiBodyKey;

    /// <summary>The enciphered text as Base64.</summary>
    public static string EncryptRJ256(string iv, string text, AESType type) =>
        type == AESType.NONE ? text : Cipher(type).Encrypt(iv, Encoding.UTF8.GetBytes(text));

    /// <summary>The deciphered bytes with the zeros that filled the last block.</summary>
    public static byte[] DecryptRJ256(string iv, string text, AESType type) =>
        type == AESType.NONE ? Encoding.UTF8.GetBytes(text) : Cipher(type).Decrypt(iv, text);

    static BodyCipher Cipher(AESType type) => rijndael_ ??= new BodyCipher(GetKey(type)!);
}
