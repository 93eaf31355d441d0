using Faceoff.Online.Accounts;
using Faceoff.Online.Economy;
using Faceoff.Online.Protocol;
using Faceoff.Online.Rooms;
using Faceoff.Online.Rooms.Cluster;
using Faceoff.Online.Storage;
using Faceoff.Online.Web;
using Microsoft.AspNetCore.HttpOverrides;

namespace Faceoff.Online.Hosting;

/// <summary>Puts the service together: the same one for a server and for the inside of the game.</summary>
public static class OnlineService
{
    /// <param name="adjust">The last word on logging and services, for whoever hosts or tests it.</param>
    public static WebApplication Build(OnlineSettings settings, Action<WebApplicationBuilder>? adjust = null)
    {
        settings.Check();
        var builder = WebApplication.CreateSlimBuilder(new WebApplicationOptions { EnvironmentName = Environments.Production });
        Listen(builder, settings);

        builder.Logging.ClearProviders();
        // Requests carry passwords in their addresses, so the server's own request lines stay out of the log.
        builder.Logging.AddFilter("Microsoft.AspNetCore", LogLevel.Warning).AddFilter("Orleans", LogLevel.Error);

        builder.Services.AddSingleton(settings).AddSingleton(TimeProvider.System);
        builder.Services.AddSignalR();
        builder.Services.AddAccounts();
        builder.Services.AddRooms(new RoomSettings(AnyoneMayLead: settings.IsPrivate));
        if (settings.Cluster == "") builder.Services.AddRoomHall();
        else builder.JoinCluster(settings);
        builder.Services.AddWebPages();
        adjust?.Invoke(builder);

        // From a proxy on this machine, nobody else is believed.
        builder.Services.Configure<ForwardedHeadersOptions>(static proxy => proxy.ForwardedHeaders = ForwardedHeaders.XForwardedFor);

        var app = builder.Build();
        app.UseForwardedHeaders();
        app.Use(RefuseOtherProtocols);
        if (settings.PublicUri.AbsolutePath is not "/" and var path)
            app.UsePathBase(path.TrimEnd('/'));
        app.MapAccounts();
        app.MapRooms();
        app.MapWebPages();
        if (settings.Database != "")
        {
            // Makes its file at the first use.
            _ = app.Services.GetRequiredService<StoreKey>();
            CommonSecrets.Compare(app.Services.GetRequiredService<Database>(), settings.DataFolder);
        }

        return app;
    }

    private static Task RefuseOtherProtocols(HttpContext request, RequestDelegate next)
    {
        var version = request.Request.Query[WireProtocol.VersionKey].FirstOrDefault();
        if (version is null || version == $"{WireProtocol.Version}") return next(request);
        request.Response.StatusCode = StatusCodes.Status400BadRequest;
        return request.Response.WriteAsync($"This service speaks protocol {WireProtocol.Version}.");
    }

    private static void Listen(WebApplicationBuilder builder, OnlineSettings settings)
    {
        builder.WebHost.UseUrls(settings.Address);
        if (settings.Uri.Scheme != "https")
            return;
        builder.WebHost.UseKestrelHttpsConfiguration();
        const string certificate = "Kestrel:Certificates:Default:";
        builder.Configuration[certificate + "Path"] = settings.Certificate;
        if (settings.CertificateKey != "")
            builder.Configuration[certificate + "KeyPath"] = settings.CertificateKey;
        if (settings.CertificatePassword != "")
            builder.Configuration[certificate + "Password"] = settings.CertificatePassword;
    }
}
