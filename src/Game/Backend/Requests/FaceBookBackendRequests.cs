/*
 * Sends the player's access token to the account service and announces the connection once a reply
 * without errors arrives.
 */
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.BackendLink.Requests;

/// <summary>Connects the account with the player's log-in to a social network.</summary>
public sealed class FaceBookBackendRequests : AbstractBackendRequset
{
    /// <summary>
    /// A refused request is only logged; onSuccess then never runs, so the caller isn't told of the
    /// failure.
    /// </summary>
    public void ConnectWithFacebook(string accessToken, Action? onSuccess) =>
        Send(new SocialConnect(accessToken), reply => OnResponseRecieved(reply, "Connecting To FaceBook", null, () =>
        {
            HxDebug.LogSF("Connected with Facebook successfully with user: {0}", reply.UserId);
            NotificationCenter.Post(NotificationType.Backend_ConnectedToFacebook);
            onSuccess?.Invoke();
        }));
}
