/*
 * Keeps requests across restarts: Save seals one as JSON with AES-GCM and writes it to its own
 * file, Load returns them in the order of their file names, and Remove deletes one by the path
 * that Save or Load gave out. The key must stay the same between runs, as a file that doesn't
 * decrypt is renamed and left out of the list.
 */
using System.Globalization;
using System.Security.Cryptography;
using System.Text.Json;
using Microsoft.Extensions.Logging;

namespace Faceoff.Online.Protocol.Accounts;

/// <summary>The durable requests on disk: one encrypted file each, named so that the oldest comes first.</summary>
internal sealed class RequestStore(string folder, byte[] key, ILogger logger)
{
    private const string Extension = ".request";
    private const int NonceLength = 12;
    private const int TagLength = 16;

    /// <summary>
    /// The ticks in the newest file name of this run. It starts at 0, so after a restart only the
    /// clock orders new files behind old ones.
    /// </summary>
    private long lastTicks;

    /// <summary>Writes the request and returns the file that holds it.</summary>
    public string Save(StoredRequest request)
    {
        var plain = JsonSerializer.SerializeToUtf8Bytes(request, AccountJson.Default.StoredRequest);
        // Layout: nonce, tag, encrypted JSON. Ten bytes of JSON make a file of 38: nonce at 0, tag
        // at 12, text at 28. Read cuts at the same places.
        var sealedText = new byte[NonceLength + TagLength + plain.Length];
        var nonce = sealedText.AsSpan(0, NonceLength);
        RandomNumberGenerator.Fill(nonce);
        using (var aes = new AesGcm(key, TagLength))
            aes.Encrypt(nonce, plain, sealedText.AsSpan(NonceLength + TagLength), sealedText.AsSpan(NonceLength, TagLength));

        // Names must keep rising even if two saves share a tick or the clock is set back: after
        // 500, a clock at 480 gives 501. Padding to 19 digits, enough for any long, makes the
        // order of the text the order of the numbers.
        lastTicks = Math.Max(lastTicks + 1, DateTime.UtcNow.Ticks);
        var file = Path.Combine(folder, string.Create(CultureInfo.InvariantCulture, $"{lastTicks:D19}-{request.Request.Id:N}{Extension}"));
        PrivateFile.Write(file, sealedText);
        return file;
    }

    public List<(string File, StoredRequest Request)> Load()
    {
        var found = new List<(string, StoredRequest)>();
        // Order reads all names before the loop starts, so renaming a file inside it doesn't
        // disturb the listing. Names that end in ".new" or ".damaged" don't match the pattern.
        foreach (var file in Directory.EnumerateFiles(folder, "*" + Extension).Order(StringComparer.Ordinal))
        {
            if (Read(file) is { } request) found.Add((file, request));
            else SetAside(file);
        }

        return found;
    }

    /// <summary>Deletes an answered request. If that fails, the request is sent again after the next start, and the service only repeats its answer.</summary>
    public void Remove(string file)
    {
        try
        {
            File.Delete(file);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            logger.LogWarning("The answered request {File} can't be deleted: {Reason}", file, exception.Message);
        }
    }

    /// <summary>
    /// Returns null if the content is too short, was changed, was sealed with another key or isn't
    /// a valid request. A failure to read the file itself is thrown to the caller of Load, so that
    /// a file that is only in use isn't set aside as damaged.
    /// </summary>
    private StoredRequest? Read(string file)
    {
        try
        {
            var sealedText = File.ReadAllBytes(file);
            if (sealedText.Length <= NonceLength + TagLength) return null;
            var plain = new byte[sealedText.Length - NonceLength - TagLength];
            using var aes = new AesGcm(key, TagLength);
            aes.Decrypt(
                sealedText.AsSpan(0, NonceLength), sealedText.AsSpan(NonceLength + TagLength), sealedText.AsSpan(NonceLength, TagLength), plain);
            return JsonSerializer.Deserialize(plain, AccountJson.Default.StoredRequest);
        }
        catch (Exception exception) when (exception is CryptographicException or JsonException)
        {
            return null;
        }
    }

    private void SetAside(string file)
    {
        logger.LogError("The stored request {File} can't be read and is set aside.", file);
        PrivateFile.PutAside(file);
    }
}
