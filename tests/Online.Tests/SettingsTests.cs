/*
 * Checks which settings the service accepts and which it refuses. Most cases call `Check` on an
 * `OnlineSettings`, where a refusal has to be an `OnlineSettingsException`; the last ones start
 * the whole program and expect the exit code 1.
 */
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Faceoff.Online.Hosting;

namespace Faceoff.Online.Tests;

public sealed class SettingsTests
{
    /// <summary>
    /// Plain HTTP passes only for the loopback addresses. The others need HTTPS with a certificate
    /// that exists, and "lost.pfx" names a file that is not there.
    /// </summary>
    [Theory]
    [InlineData("http://127.0.0.1:5080", "", true)]
    [InlineData("http://[::1]:5080", "", true)]
    [InlineData("https://0.0.0.0:443", "lost.pfx", false)]
    [InlineData("https://0.0.0.0:443", "", false)]
    [InlineData("http://0.0.0.0:80", "", false)]
    [InlineData("http://192.168.0.2:5080", "", false)]
    [InlineData("ftp://127.0.0.1", "", false)]
    [InlineData("saloon", "", false)]
    public void Others_reach_the_service_only_over_an_encrypted_connection(string address, string certificate, bool accepted)
    {
        var settings = new OnlineSettings { Address = address, Certificate = certificate == "" ? "" : Path.Combine(AppContext.BaseDirectory, certificate) };
        var refusal = Record.Exception(settings.Check);
        Assert.Equal(accepted, refusal is null);
        // A refusal by any other exception fails the test too.
        Assert.True(accepted || refusal is OnlineSettingsException);
    }

    [Theory]
    [InlineData("chain.pem", "key.pem", true)]
    [InlineData("chain.pem", "", false)]
    [InlineData("chain.pem", "chain.pem", false)]
    [InlineData("both.pfx", "", true)]
    [InlineData("key.pem", "", false)]
    public void A_certificate_needs_its_key(string certificate, string key, bool accepted)
    {
        // The certificate is made on the spot: "chain.pem" holds no key, "key.pem" holds nothing
        // else, and "both.pfx" holds both, which is why it alone passes without a second file.
        using var folder = new TestFolder();
        using var pair = RSA.Create();
        using var made = new CertificateRequest("CN=localhost", pair, HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1)
            .CreateSelfSigned(DateTimeOffset.UtcNow, DateTimeOffset.UtcNow.AddDays(1));
        File.WriteAllText(In("chain.pem"), made.ExportCertificatePem());
        File.WriteAllText(In("key.pem"), pair.ExportPkcs8PrivateKeyPem());
        File.WriteAllBytes(In("both.pfx"), made.Export(X509ContentType.Pfx));

        var settings = new OnlineSettings { Address = "https://0.0.0.0:443", Certificate = In(certificate), CertificateKey = key == "" ? "" : In(key) };
        // Null is no `OnlineSettingsException` either, so a check that throws nothing counts as
        // accepted.
        Assert.Equal(accepted, Record.Exception(settings.Check) is not OnlineSettingsException);

        string In(string file) => Path.Combine(folder.Path, file);
    }

    [Theory]
    [InlineData("", true)]
    [InlineData("http://localhost/saloon", true)]
    [InlineData("https://poker.example.org", false)]
    public void Behind_a_proxy_the_service_is_public(string players, bool isPrivate) => Assert.Equal(isPrivate, new OnlineSettings { BaseUrl = players }.IsPrivate);

    /// <summary>
    /// Both lack the scheme. The second is the harder case, since a URI parser can take the part
    /// before the colon for one.
    /// </summary>
    [Theory]
    [InlineData("poker.example.org")]
    [InlineData("poker.example.org:5443")]
    public void The_players_address_has_to_be_whole(string address) =>
        Assert.Throws<OnlineSettingsException>(new OnlineSettings { BaseUrl = address }.Check);

    /// <summary>
    /// Each case is one name and its value. In the last, the name itself is misspelt, and this must
    /// not be passed over in silence.
    /// </summary>
    [Theory]
    [InlineData("--TestStore", "maybe")]
    [InlineData("--Address", "saloon")]
    [InlineData("--Database", "saloon")]
    [InlineData("--Cluster", "saloon")]
    [InlineData("--Proxy", "saloon")]
    [InlineData("--Porxy", "10.0.0.1")]
    public async Task A_service_with_a_wrong_setting_does_not_start_and_says_so(params string[] words) => Assert.Equal(1, await Program.Main(words));

    /// <summary>A folder has the temporary name of the new database file. So this file can't be opened, even if an administrator runs the tests.</summary>
    [Fact]
    public async Task A_service_that_may_not_open_a_file_does_not_start_and_says_so()
    {
        using var folder = new TestFolder();
        Directory.CreateDirectory(Path.Combine(folder.Path, "accounts.db.new"));
        Assert.Equal(1, await Program.Main(["--DataFolder", folder.Path]));
    }
}
