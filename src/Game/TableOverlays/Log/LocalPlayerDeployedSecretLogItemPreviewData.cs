namespace Faceoff.GameCore.TableOverlays;

/// <summary>More about a secret card that the player has laid down.</summary>
public sealed class LocalPlayerDeployedSecretLogItemPreviewData(CardType cardType)
    : BaseActionCardLogItemPreviewData(World.Current.Localisation.Get("visualLog.extraInfo.deployedSecretCard"), cardType);
