/*
 * Checks the small helpers that store, encrypt and parse single values. Most tests make a round
 * trip: they write a value, read it back and compare. The tests of disguised numbers and
 * encryption also look at the stored or encrypted form, which must not show the value or must fail
 * to open after a change.
 */
using System.Security.Cryptography;

namespace Faceoff.GameCore.Tests.Backend;

/// <summary>How single values are disguised, encrypted and read.</summary>
public sealed class ValueTests : GameRun
{
    [Fact]
    public void A_disguised_number_comes_back_and_is_not_to_be_read()
    {
        // 2^40 does not fit into an int, so a value cut to 32 bits would be noticed.
        const long Large = 1L << 40;
        Assert.Equal(Large, new SecureLongValue("purse", Large).Value);
        Assert.NotEqual(Large.ToString(GameCulture.Numbers), HxPrefs.Instance.GetString("purse"));
        HxPrefs.Instance.DeleteAll();
        Assert.Equal(-5, new SecureLongValue("debt", -5).Value);
    }

    [Fact]
    public void A_shared_secret_opens_what_it_closed_and_nothing_that_was_changed()
    {
        var closed = AESEncryption.Encrypt("Größe 7", "spurs");
        Assert.Equal("Größe 7", AESEncryption.Decrypt(closed, "spurs"));
        // Encrypting the same text twice must give different results, so encrypted texts can't be
        // compared to find equal contents.
        Assert.NotEqual(closed, AESEncryption.Encrypt("Größe 7", "spurs"));
        Assert.ThrowsAny<CryptographicException>(() => AESEncryption.Decrypt(closed, "boots"));
        var changed = Convert.FromBase64String(closed);
        // Flips a single bit of the last byte. Even that must make decryption throw instead of
        // returning a damaged text.
        changed[^1] ^= 1;
        Assert.ThrowsAny<CryptographicException>(() => AESEncryption.Decrypt(Convert.ToBase64String(changed), "spurs"));
        Assert.Equal("sharedSecret", Assert.Throws<ArgumentException>(static () => AESEncryption.Encrypt("a", "")).ParamName);
    }

    /// <summary>
    /// The later of two equal names wins. Parts without exactly one equals sign, here "odd" and
    /// "a=b=c", are dropped, while "empty=" is kept with an empty value.
    /// </summary>
    [Fact]
    public void An_address_tells_what_stands_behind_its_question_mark() =>
        Assert.Equal(
            new() { ["name"] = "Old Clem", ["empty"] = "" },
            WebUtils.ParseParametersFromQueryString("https://example.org/p?name=x&odd&a=b=c&name=Old%20Clem&empty="));

    [Fact]
    public void A_whole_object_is_kept_as_it_was()
    {
        XMLPrefs.Save("list", new List<int> { 3, 4 });
        Assert.Equal([3, 4], XMLPrefs.Load<List<int>>("list")!);
        Assert.Null(XMLPrefs.Load<List<int>>("nothing"));
    }
}
