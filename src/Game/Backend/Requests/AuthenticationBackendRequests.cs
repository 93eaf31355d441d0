using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.BackendLink.Requests;

/// <summary>Logs the player in with a user name and a password.</summary>
public sealed class AuthenticationBackendRequests : AbstractBackendRequset
{
    /// <summary>Whether a log-in has succeeded in this run of the game.</summary>
    public bool HasAlreadyAuthenticated { get; private set; }

    public void Authenticate(string userName, string password, Action<HxServerAuthData> onResult) =>
        SignIn(new Authentication(userName, password), "Authentication", onResult);

    /// <summary>Sends a request that logs the player in.</summary>
    internal void SignIn(SignInRequest request, string tag, Action<HxServerAuthData> onResult)
    {
        request.DeviceLanguage = World.Current.Machine.Language;
        request.Country = World.Current.Machine.Country;
        Send(request, reply =>
        {
            OnResponseRecieved(reply, tag, null, null);
            HasAlreadyAuthenticated |= !reply.HasErrors;
            onResult(reply.HasErrors ? new HxServerAuthData(reply.Errors!.ToJsonString()) : new HxServerAuthData(new HxServerData(reply.Data)));
        });
    }
}
