using System.Net;
using System.Reflection;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Npgsql;

namespace Faceoff.Online.Hosting;

/// <summary>The settings of the service, from the command line (<c>--Address https://0.0.0.0:5443</c>), the environment or appsettings.json.</summary>
public sealed class OnlineSettings
{
    /// <summary>The address at which the service listens. If other machines can reach it, it needs https and a <see cref="Certificate"/>.</summary>
    public string Address { get; set; } = "http://127.0.0.1:5080";

    /// <summary>The address that players use, if it isn't <see cref="Address"/>: that of a proxy, or one with a host name.</summary>
    public string BaseUrl { get; set; } = "";

    /// <summary>
    /// The IP addresses of proxies on other machines, separated by "|". The service believes them when they say from which address a player comes.
    /// </summary>
    public string Proxy { get; set; } = "";

    /// <summary>
    /// The connection to a PostgreSQL server for the accounts, such as <c>Host=10.0.0.2;Database=faceoff;Username=faceoff;Password=…</c>. If empty, the
    /// accounts are stored in a file in <see cref="DataFolder"/>.
    /// </summary>
    public string Database { get; set; } = "";

    /// <summary>Services with the same <see cref="Database"/> and the same cluster name work as one.</summary>
    public string Cluster { get; set; } = "";

    /// <summary>
    /// The address at which the other services of the cluster reach this one. Without a port, the port after that of <see cref="Address"/> is used. Nobody else
    /// must be able to reach this address: the connections are neither encrypted nor checked.
    /// </summary>
    public string ClusterAddress { get; set; } = "127.0.0.1";

    /// <summary>The folder for accounts and secrets. Two services must never use the same one, unless they belong to one cluster.</summary>
    public string DataFolder { get; set; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Faceoff Poker", "server");

    /// <summary>A certificate file with its key (PFX), or a PEM file with the key in <see cref="CertificateKey"/>.</summary>
    public string Certificate { get; set; } = "";

    public string CertificateKey { get; set; } = "";

    public string CertificatePassword { get; set; } = "";

    /// <summary>The folder with prices, sacks, achievements and the like.</summary>
    public string ContentFolder { get; set; } = Path.Combine(AppContext.BaseDirectory, "Content");

    /// <summary>The folder with the CSV files that define the game's cards, card packs and poker tables.</summary>
    public string TablesFolder { get; set; } = Path.Combine(AppContext.BaseDirectory, "Assets", "Data");

    /// <summary>
    /// The builds of the game that may play, such as 1.0:128|1.1:131: the version and the build number. By default, the build with which the service was made.
    /// </summary>
    public string AllowedVersions { get; set; } =
        typeof(OnlineSettings).Assembly.GetName().Version is { } built ? $"{built.ToString(2)}:{built.Build}" : "";

    /// <summary>Whether to sell test purchases that cost nothing. By default only where nobody else can reach the service.</summary>
    public bool? TestStore { get; set; }

    public Uri Uri => new(Address);

    public Uri PublicUri => BaseUrl == "" ? Uri : new Uri(BaseUrl);

    /// <summary>Whether only this machine can reach the service. False if others use the service through a proxy.</summary>
    public bool IsPrivate => Uri.IsLoopback && PublicUri.IsLoopback && !IsReachedFromElsewhere;

    /// <summary>Whether a request has come through a proxy that isn't in the settings.</summary>
    public bool IsReachedFromElsewhere { get; internal set; }

    public bool SellsForNothing => TestStore ?? IsPrivate;

    internal IEnumerable<IPAddress> Proxies => Proxy.Split('|', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries).Select(IPAddress.Parse);

    /// <summary>Whether there is a setting of that name.</summary>
    public static bool Has(string name) =>
        typeof(OnlineSettings).GetProperty(name, BindingFlags.Public | BindingFlags.Instance | BindingFlags.IgnoreCase)?.GetSetMethod() is not null;

    /// <summary>Refuses settings that are wrong, or would send passwords over the network unencrypted.</summary>
    public void Check()
    {
        if (!Uri.TryCreate(Address, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https"))
            throw new OnlineSettingsException($"Address: \"{Address}\" is no http or https address.");
        if (!address.IsLoopback && address.Scheme != "https")
            throw new OnlineSettingsException($"Address: {Address} can be reached by others and needs https.");
        if (address.Scheme == "https" && Certificate == "") throw new OnlineSettingsException("Certificate: https needs a certificate file.");
        foreach (var (name, file) in (ReadOnlySpan<(string, string)>)[("Certificate", Certificate), ("CertificateKey", CertificateKey)])
        {
            if (file != "" && !File.Exists(file)) throw new OnlineSettingsException($"{name}: there is no file {Path.GetFullPath(file)}");
        }

        if (address.Scheme == "https") CheckCertificate();
        if (address.HostNameType == UriHostNameType.Dns && !address.IsLoopback)
            throw new OnlineSettingsException($"Address: use the IP address to listen on ({IPAddress.Any} for all) and set BaseUrl to the name.");
        if (Database != "") CheckDatabase();
        if (Cluster != "" && Database == "") throw new OnlineSettingsException("Cluster: the services of a cluster need a Database that they share.");
        if (!IPEndPoint.TryParse(ClusterAddress, out _)) throw new OnlineSettingsException($"ClusterAddress: \"{ClusterAddress}\" is no IP address.");
        if (Proxy != "" && !Proxy.Split('|').All(static proxy => IPAddress.TryParse(proxy.Trim(), out _)))
            throw new OnlineSettingsException($"Proxy: \"{Proxy}\" is no list of IP addresses, separated by |");
        if (BaseUrl != "" && !(Uri.TryCreate(BaseUrl, UriKind.Absolute, out var players) && players.Scheme is "http" or "https"))
            throw new OnlineSettingsException($"BaseUrl: \"{BaseUrl}\" is no http or https address.");
    }

    /// <summary>Checks the certificate early, to report a fault in plain words: the web server would print a call stack.</summary>
    private void CheckCertificate()
    {
        try
        {
            if (CertificateKey == "" && X509Certificate2.GetCertContentType(Certificate) == X509ContentType.Cert)
                throw new OnlineSettingsException($"CertificateKey: name the file with the key of {Path.GetFullPath(Certificate)}");
            using var certificate = CertificateKey == "" ? X509CertificateLoader.LoadPkcs12FromFile(Certificate, CertificatePassword)
                : CertificatePassword == "" ? X509Certificate2.CreateFromPemFile(Certificate, CertificateKey)
                : X509Certificate2.CreateFromEncryptedPemFile(Certificate, CertificatePassword, CertificateKey);
        }
        catch (Exception exception) when (exception is CryptographicException or ArgumentException)
        {
            throw new OnlineSettingsException($"Certificate: {Path.GetFullPath(Certificate)} and its key can't be used. {exception.Message}");
        }
    }

    private void CheckDatabase()
    {
        try
        {
            _ = new NpgsqlConnectionStringBuilder(Database);
        }
        catch (ArgumentException)
        {
            // Don't repeat the setting in the message, as it contains a password.
            throw new OnlineSettingsException("Database: this does not read like Host=…;Database=…;Username=…;Password=…");
        }
    }
}
