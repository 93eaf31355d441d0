using Faceoff.Online.Accounts;
using Faceoff.Online.Web;

namespace Faceoff.Online.Hosting;

/// <summary>Puts the service together: the same one for a server and for the inside of the game.</summary>
public static class OnlineService
{
    public static WebApplication Build(OnlineSettings settings, Action<ILoggingBuilder>? logging = null)
    {
        settings.Check();
        var builder = WebApplication.CreateSlimBuilder(new WebApplicationOptions { EnvironmentName = Environments.Production });
        Listen(builder, settings);

        builder.Logging.ClearProviders();
        // Requests carry passwords in their addresses, so the server's own request lines stay out of the log.
        builder.Logging.AddFilter("Microsoft.AspNetCore", LogLevel.Warning).AddFilter("Orleans", LogLevel.Warning);
        logging?.Invoke(builder.Logging);

        builder.Services.AddSingleton(settings).AddSingleton(TimeProvider.System);
        builder.Services.AddSignalR(hubs => hubs.MaximumReceiveMessageSize = 64 * 1024);
        builder.AddSilo();
        builder.Services.AddAccounts();

        var app = builder.Build();
        if (settings.PublicUri.AbsolutePath is not "/" and var path)
            app.UsePathBase(path.TrimEnd('/'));
        app.MapAccounts();
        app.MapWebPages();
        return app;
    }

    private static void Listen(WebApplicationBuilder builder, OnlineSettings settings)
    {
        builder.WebHost.UseUrls(settings.Address);
        if (settings.Uri.Scheme != "https")
            return;
        builder.WebHost.UseKestrelHttpsConfiguration();
        const string certificate = "Kestrel:Certificates:Default:";
        builder.Configuration[certificate + "Path"] = settings.Certificate;
        builder.Configuration[certificate + "KeyPath"] = settings.CertificateKey == "" ? null : settings.CertificateKey;
        builder.Configuration[certificate + "Password"] = settings.CertificatePassword;
    }
}
