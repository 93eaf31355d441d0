using Faceoff.Online.Accounts;
using Faceoff.Online.Economy;
using Faceoff.Online.Protocol;
using Faceoff.Online.Rooms;
using Faceoff.Online.Rooms.Cluster;
using Faceoff.Online.Web;
using Microsoft.AspNetCore.HttpOverrides;
using Microsoft.AspNetCore.SignalR.Protocol;

namespace Faceoff.Online.Hosting;

/// <summary>Builds the service as a program of its own. A service inside a game uses only <see cref="BuildWeb"/>.</summary>
public static class OnlineService
{
    /// <param name="adjust">Called after the service's parts are added: the program adds its logging, and tests can replace parts.</param>
    public static WebApplication Build(OnlineSettings settings, Action<WebApplicationBuilder>? adjust = null)
    {
        settings.Check();
        var app = BuildWeb(settings, builder =>
        {
            builder.Services.AddParts(settings);
            if (settings.Cluster != "") builder.JoinCluster(settings);
            adjust?.Invoke(builder);
        });
        ServiceParts.Open(app.Services, settings);
        app.Lifetime.ApplicationStopping.Register(app.Services.GetRequiredService<House>().Close);
        return app;
    }

    /// <summary>Builds the web server, for a separate service or one inside a game.</summary>
    /// <param name="addParts">Adds the parts of the service to the web server.</param>
    internal static WebApplication BuildWeb(OnlineSettings settings, Action<WebApplicationBuilder> addParts)
    {
        var builder = WebApplication.CreateSlimBuilder(new WebApplicationOptions
        {
            EnvironmentName = Environments.Production,
            // Don't watch the settings for changes: the web server would watch every folder below the working directory.
            Args = ["--hostBuilder:reloadConfigOnChange=false"],
        });
        Listen(builder, settings);

        builder.Logging.ClearProviders();
        // Don't log the web server's requests, as their addresses contain passwords.
        builder.Logging.AddFilter("Microsoft.AspNetCore", LogLevel.Warning);
        // Don't log failed calls here: the FaultLog does so with fewer lines.
        builder.Logging.AddFilter("Microsoft.AspNetCore.SignalR.Internal.DefaultHubDispatcher", LogLevel.None);
        // Don't log clients that don't read their messages.
        builder.Logging.AddFilter("Microsoft.AspNetCore.SignalR.HubConnectionContext", LogLevel.None);

        builder.Services.AddAccountHub();
        builder.Services.AddRoomHub();
        // These replace the framework's own protocols: of those with the same name, the last one counts.
        builder.Services.AddSingleton<IHubProtocol>(new StrictProtocol(new JsonHubProtocol()));
        builder.Services.AddSingleton<IHubProtocol>(new StrictProtocol(new MessagePackHubProtocol()));
        builder.Services.AddWebPages();
        addParts(builder);

        builder.Services.AddSingleton<Privacy>().AddSingleton<ReturningLines>();
        // Accept a player's address only from proxies on this machine or in the settings.
        builder.Services.Configure<ForwardedHeadersOptions>(proxy =>
        {
            proxy.ForwardedHeaders = ForwardedHeaders.XForwardedFor;
            foreach (var address in settings.Proxies) proxy.KnownProxies.Add(address);
        });

        var app = builder.Build();
        app.UseMiddleware<Privacy>();
        app.UseForwardedHeaders();
        app.Use(TellOfFaults);
        app.Use(RefuseOtherProtocols);
        app.UseMiddleware<ReturningLines>();
        if (settings.PublicUri.AbsolutePath is not "/" and var path) app.UsePathBase(path.TrimEnd('/'));
        app.MapAccounts();
        app.MapRooms();
        app.MapWebPages();
        return app;
    }

    private static async Task TellOfFaults(HttpContext request, RequestDelegate next)
    {
        try
        {
            await next(request);
        }
        catch (Exception exception) when (exception is not (BadHttpRequestException or OperationCanceledException) && !request.Response.HasStarted)
        {
            request.RequestServices.GetRequiredService<FaultLog>().Tell(exception);
            request.Response.StatusCode = StatusCodes.Status500InternalServerError;
        }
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
        // Limit what the web server reads ahead: the default is a megabyte for each connection.
        builder.WebHost.UseSockets(static transport => transport.MaxReadBufferSize = Form.LongestBytes);
        builder.WebHost.UseUrls(settings.Address).ConfigureKestrel(static server =>
        {
            server.Limits.MaxRequestBodySize = Form.LongestBytes;
            // Allow only HTTP 1: with newer versions, a connection can take up more memory than MaxReadBufferSize allows.
            server.ConfigureEndpointDefaults(static line => line.Protocols = Microsoft.AspNetCore.Server.Kestrel.Core.HttpProtocols.Http1);
        });
        if (settings.Uri.Scheme != "https") return;
        builder.WebHost.UseKestrelHttpsConfiguration();
        const string certificate = "Kestrel:Certificates:Default:";
        builder.Configuration[certificate + "Path"] = settings.Certificate;
        if (settings.CertificateKey != "") builder.Configuration[certificate + "KeyPath"] = settings.CertificateKey;
        if (settings.CertificatePassword != "") builder.Configuration[certificate + "Password"] = settings.CertificatePassword;
    }
}
