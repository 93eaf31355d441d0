using Faceoff.Engine.Drawing;

namespace Faceoff.GameCore.Backend;

/// <summary>
/// The player's log-in to a social network, which opens the same account on every machine, and provides a photograph. On desktop machines, there is no social
/// network.
/// </summary>
public sealed class FaceBookManager : HxInstance<FaceBookManager>
{
    private static readonly string[] READ_PERMISSIONS = ["user_friends", "email"];

    private bool isFetchingPicture;

    /// <summary>Whether there is a social network that the player could log in to.</summary>
    public static bool HasNetwork => Network is not null;

    /// <summary>Whether the player is logged in to the social network.</summary>
    public static bool IsLoggedIn => Network is { IsLoggedIn: true };

    /// <summary>The player's id in the social network; empty until the network has sent it.</summary>
    public string UserID { get; private set; } = "";

    private static ISocialNetwork? Network => OnlineServices.Instance.SocialNetwork;

    /// <summary>Checks whether the player is still logged in to the social network.</summary>
    public void Init() => Network?.Initialise(() =>
    {
        HxDebug.Log("Facebook Initialised.");
        if (IsLoggedIn) FetchUserId();
    });

    public void LogIn() => Network?.LogIn(READ_PERMISSIONS, result =>
    {
        if (result.Error.Length > 0) HxDebug.LogErrorSF("FaceBookManger: Error logging in to facebook: {0}", result.Error);
        else if (result.IsCancelled) HxDebug.Log("FaceBookManger: Login to facebook cancelled");
        else BackendManager.Instance.eventHandler.faceBookRequests.ConnectWithFacebook(result.AccessToken, OnConnected);
    });

    public void LogOut()
    {
        Network?.LogOut();
        NotificationCenter.Post(NotificationType.FB_LoggedOut);
    }

    /// <summary>Fetches the player's photograph. If there is none, <paramref name="onPicture"/> isn't called.</summary>
    public void GetFaceBookProfilePictureCurrentlyLoggedInUser(int height, int width, Action<Surface> onPicture)
    {
        if (IsLoggedIn) GetFaceBookProfilePicture(height, width, onPicture, "me");
        else HxDebug.LogError("FaceBookManger: can't get FaceBook Profile Picture for the current user because they're not logged in");
    }

    /// <summary>Fetches a member's photograph from the social network. Refuses further calls meanwhile.</summary>
    public void GetFaceBookProfilePicture(int height, int width, Action<Surface> onPicture, string id)
    {
        if (isFetchingPicture)
        {
            HxDebug.LogError("FaceBookManger: already in progress of retrieving a facebook profile picture");
            return;
        }

        isFetchingPicture = true;
        Network?.Get(string.Create(GameCulture.Numbers, $"/{id}/picture?type=square&height={height}&width={width}"), reply =>
        {
            isFetchingPicture = false;
            if (reply.Picture is { } picture) onPicture(picture);
            else HxDebug.LogErrorSF("FaceBookManger: Failed to retreive profile picture\n{0}", reply.Error);
        });
    }

    /// <summary>Called when the account has been connected with the social network.</summary>
    private void OnConnected()
    {
        AnalyticsManager.Instance.UserSignup("Facebook");
        FetchUserId();
        AchievementsAndMissionsManager.Instance.ConnectToFacebook();
        AchievementsAndMissionsManager.Instance.ForcePushAchievements();
    }

    private void FetchUserId() => Network?.Get("/me?fields=id", reply =>
    {
        if (reply.Data?["id"]?.ToString() is not { } id)
        {
            HxDebug.LogErrorSF("FaceBookManger: could not retieve users facebook ID: {0}", reply.Error);
            return;
        }

        UserID = id;
        NotificationCenter.Post(NotificationType.FB_LoggedIn);
    });
}
