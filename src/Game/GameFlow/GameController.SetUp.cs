using Faceoff.Engine.Ui;
using Faceoff.GameCore.Assets;
using Faceoff.Utils.EnumHelpers;

namespace Faceoff.GameCore.GameFlow;

/// <content>Sets up a table. Each client gives seat 0 to its local player. The order of the seats is the master client's on all clients.</content>
public sealed partial class GameController
{
    public UiTexture tableBackground { get; set; } = null!;

    public SceneObject buyMoreInGameChipsButton { get; set; } = null!;

    /// <summary>The buy-in in chips that the local player has chosen for the table.</summary>
    public int localPlayerInitialStack { get; set; }

    /// <summary>Returns a random seed other than 0, which means "no seed".</summary>
    public static int GetNonZeroRandomSeed()
    {
        int seed;
        do seed = World.Current.Random.Next(int.MinValue, int.MaxValue);
        while (seed == 0);
        return seed;
    }

    public static int GetLocalIndexAsFoundOnMasterClient(int[] actorIdOrderedList)
    {
        var actorId = Room.LocalActorId;
        var index = Array.IndexOf(actorIdOrderedList, actorId);
        HxDebug.AssertSF(index >= 0, "Local player was not found in actorIdOrderedListByMC with player ID: {0}", actorId);
        return index;
    }

    /// <summary>Converts the master client's index of a seat into this client's.</summary>
    public int ConvertMasterClientPlayerIdToLocalTable(int index)
    {
        var seats = Table.GetPlayers().Count;
        var seat = (index - localIndexAsFoundOnMC) % seats;
        return seat < 0 ? seat + seats : seat;
    }

    /// <summary>Builds the table that the master client has planned for this room.</summary>
    public void SetupMultiplayerTable(IReadOnlyDictionary<string, object?> initialTableSetup)
    {
        HxDebug.Log("---- Launching Multiplayer Table ----");
        // Use the data of the table that the player has chosen and pays for, whatever the master client says.
        var tableData = MenuManager.Instance.currentTableData!;
        OpenTable();
        RandomSingleton.Instance.SetSeed(Number(EnumSub.room.Seed));
        PlayerList players =
        [
            Newcomers.MakeLocalPlayer(avatars[0].HeroIndex, localPlayerInitialStack),
            .. Newcomers.TableSetupRemoteAndBotPlayers(
                Room.ActorIdOrderedListAsOnMC, localIndexAsFoundOnMC, initialTableSetup.GetValueOrDefault(EnumSub.room.BotNames) as string[] ?? [],
                initialTableSetup.GetValueOrDefault(EnumSub.room.BotBuyIns) as int[] ?? []),
        ];
        var table = pokerTable = new(players, tableData, dealerPosition: 0);
        table.DealerPosition = ConvertMasterClientPlayerIdToLocalTable(Number(EnumSub.room.DealerPos));
        Stake.Pay(localPlayerInitialStack, isPaid => OnBuyInAnswered(table, isPaid));
        SetupAvatarsForTable(players.Count);
        TableSetupAvatarsUpdate();
        NotificationCenter.Post(NotificationType.UnblurGame);
        foreach (var player in players.Skip(1).OrderBy(static player => player.ActorId))
        {
            if (!player.isBusted) Newcomers.PrepareDeckForHandAndActionCradsCollection(player);
        }

        int Number(string key) => initialTableSetup.GetValueOrDefault(key) as int? ?? 0;
    }

    /// <summary>Starts a table without a room. The caller has already created <see cref="pokerTable"/>.</summary>
    public void LaunchSinglePlayerTable(PlayerList playerList)
    {
        OpenTable();
        SetupAvatarsForTable(playerList.Count);
        for (var seat = 0; seat < playerList.Count; seat++)
        {
            playerList[seat].localSeatIndex = seat;
            playerList[seat].actionCardBack = seat == 0 && !FTUEManager.IsInTutorial
                ? ActionCardsCustomBack.GetType(PlayerData.ActionCardBack)
                : ActionCardsCustomBack.Type.Normal;
        }

        TableSetupAvatarsUpdate();
        NewGame(null);
        NotificationCenter.Post(NotificationType.LocalPlayerJoinedRoom);
        NotificationCenter.Post(NotificationType.UnblurGame);
    }

    /// <summary>Starts the first hand at a table.</summary>
    public void NewGame(byte[]? pokerTableState)
    {
        SimpleSoundManager.Play(CommonSounds.BEFORE_DEALING_CARD);
        StateManager.Instance.ClearPreviousStatesAndSet(StateManager.State.Play);
        StartMatch(pokerTableState);
    }

    /// <summary>Shows the table's background, such as the saloon.</summary>
    public void LoadTableBackground(TableData tableData)
    {
        tableBackground.Object.IsActive = true;
        (tableBackground.Atlas, tableBackground.SpriteName) = (World.Resources.Atlas(GameAssets.MainAtlas), tableData.tableBackground);
    }

    private void OpenTable()
    {
        GameConstants.FACE_UP_CARDS = false;
        gameView.IsActive = true;
        isTableNamed = false;
        lastUsedActionCard = null;
    }

    /// <summary>Leaves the table if the buy-in was refused.</summary>
    private void OnBuyInAnswered(Table table, bool isPaid)
    {
        // The service may answer when the player already sits at another table.
        if (isPaid || table != pokerTable) return;
        HxDebug.LogWarning("The buy-in was refused");
        LeaveTable();
    }
}
