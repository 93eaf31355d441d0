using System.Collections;

namespace Faceoff.GameCore.TableView;

/// <summary>Presents the winners of a hand, one after the other.</summary>
public sealed partial class WinnerViewManager(TableAvatarExpansionManager avatarExpansionManager)
{
    private const float SecondsEach = 5f;

    /// <summary>The views of the seats, by seat index.</summary>
    public TableAvatar[] avatars { get; set; } = [];

    public TableAvatarExpansionManager avatarExpansionManager { get; } = avatarExpansionManager;

    /// <summary>A routine that ends when everybody has been presented.</summary>
    public IEnumerator AnimateWinnersCoroutine(List<Player> winners)
    {
        foreach (var _ in winners) yield return Wait.Seconds(SecondsEach);
    }
}
