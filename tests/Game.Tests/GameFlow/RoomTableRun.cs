using Faceoff.Online.Local;
using Faceoff.Online.Protocol.Rooms;

namespace Faceoff.GameCore.Tests.GameFlow;

/// <summary>
/// A table in a room that this client leads. The other humans are room members without a game: they receive all events, and the test sends their messages.
/// </summary>
public abstract class RoomTableRun : HandRun
{
    private readonly LocalRooms rooms = new();
    private readonly List<LocalRoomNetwork> networks = [];
    private readonly List<RoomClient> members = [];

    protected RoomTableRun(params string[] arguments)
        : base(arguments)
    {
    }

    /// <summary>False player properties that the other humans send to the room.</summary>
    protected Dictionary<string, object?> Lies { get; } = [];

    /// <summary>The events that the first of the other humans has received.</summary>
    protected List<(MultiplayerManager.EventCode Code, object? Content)> Heard { get; } = [];

    /// <summary>How long the room keeps the place of a disconnected player.</summary>
    protected TimeSpan PlaceKept { get; set; }

    /// <summary>Values that the test adds to the room's initial table setup, such as the false values of a dishonest master client.</summary>
    protected Dictionary<string, object?> FalsePlan { get; } = [];

    /// <summary>The approved moves that the first of the other humans has received.</summary>
    protected IEnumerable<string> HeardMoves =>
        from heard in Heard
        where heard.Code == MultiplayerManager.EventCode.ApprovedPlayerAction
        select new BinaryReader(new MemoryStream((byte[])heard.Content!, 4, ((byte[])heard.Content!).Length - 4)).ReadString();

    /// <summary>Opens a room with the local player, other humans, and bots on the remaining seats.</summary>
    protected void OpenRoom(TableData table, int humans)
    {
        TableData.GetAllTableData()[0] = table;
        Menu.currentTableData = table;
        for (var i = 0; i < humans; i++) Join(table);
        Room.Client = members[0];
        Room.Stay.MoveTo(StayPhase.Looking);
        Room.Stay.MoveTo(StayPhase.Gathering);
        Room.Stay.MoveTo(StayPhase.Playing);
        foreach (var member in members) Room.AddOrUpdateActorIdWithHeroSelectionOrderedListByMC(member.LocalPlayer.ActorNumber, (byte)member.LocalPlayer.ActorNumber, false);
        for (var seat = humans; seat < table.numSeats; seat++)
        {
            Room.SendCustomBotdataByMC(MultiplayerManager.GetNextFreeBotId(Room.ActorIdOrderedListAsOnMC), MultiplayerManager.GetRandomHeroForBotByMC());
        }

        var bots = table.numSeats - humans;
        Room.Client.SetRoomProperty("IsWaitingForPlayers", false);
        Room.Client.SetRoomProperty("InitialTableSetup", new Dictionary<string, object?>(FalsePlan)
        {
            ["Seed"] = 7,
            ["BotNames"] = FalsePlan.GetValueOrDefault("BotNames") ?? Enumerable.Range(0, bots).Select(static bot => "Bot " + bot).ToArray(),
            ["BotBuyIns"] = Enumerable.Repeat(2000, bots).ToArray(),
        });
        Game.localPlayerInitialStack = 2000;
        Game.avatars[0].HeroIndex = 1;
        Game.SetupMultiplayerTable(Room.InitialTableSetup!);
        Game.NewGame(null);
    }

    /// <summary>Lets another human join the room during the game. Returns the actor id.</summary>
    protected int Come()
    {
        Join(Menu.currentTableData!);
        return members[^1].LocalPlayer.ActorNumber;
    }

    /// <summary>Lets another human with a hero join during the game. Returns the actor id.</summary>
    protected int JoinLate()
    {
        var actorId = Come();
        Room.AddOrUpdateActorIdWithHeroSelectionOrderedListByMC(actorId, MultiplayerManager.GetRandomHeroForBotByMC(), isLateJoin: true);
        return actorId;
    }

    /// <summary>Sends an event to the room from another human.</summary>
    protected void Say(MultiplayerManager.EventCode code, object? content = null, int member = 1) => members[member].RaiseEvent((byte)code, content);

    /// <summary>Sets a room property as another human, who is the master client.</summary>
    protected void SetRoomProperty(string property, object value) => members[1].SetRoomProperty(property, value);

    /// <summary>Disconnects a member of the room.</summary>
    /// <param name="member">The member's number; 0 is this client.</param>
    /// <param name="noticedAfter">The seconds until the disconnect is noticed. Until then, the member seems to be silent.</param>
    protected void DropOut(int member, double noticedAfter = 0) => networks[member].Break(TimeSpan.FromSeconds(noticedAfter));

    /// <summary>Interrupts this client's connection. Messages sent meanwhile arrive afterwards.</summary>
    protected void InterruptLine(double seconds) => networks[0].Interrupt(TimeSpan.FromSeconds(seconds));

    /// <summary>Reconnects another human to the room.</summary>
    protected void Return(int member)
    {
        members[member].Connect("1");
        Dispatch(members[member], () => members[member].IsOnMasterServer);
        members[member].RejoinRoom(members[0].Room!.Name);
        Dispatch(members[member], () => members[member].IsInRoom);
    }

    /// <summary>Makes this client the master client.</summary>
    protected void TakeLead() => members[0].BecomeMasterClient();

    /// <summary>Makes another human the master client, and waits until this client knows.</summary>
    protected void LetOtherLead(int member = 1)
    {
        members[member].BecomeMasterClient();
        PlayUntil(() => !Room.IsMasterClient, within: 1);
    }

    /// <summary>Makes another human leave the room for good.</summary>
    protected void Leave(int member)
    {
        members[member].LeaveRoom();
        Game.playerList![member].hasLeft = true;
    }

    protected override void Step()
    {
        rooms.Clock.Advance(TimeSpan.FromSeconds(Frame));
        foreach (var member in members) member.Dispatch();
        base.Step();
    }

    private void Join(TableData table)
    {
        networks.Add(new(rooms, static () => TimeSpan.Zero));
        var member = new RoomClient(networks[^1], rooms.Clock);
        members.Add(member);
        member.SessionToken = member.NickName = "Player " + members.Count;
        member.SetPlayerProperties(new Dictionary<string, object?>
        {
            ["Hero"] = (byte)members.Count,
            ["Level"] = 3,
            ["Icon"] = 1,
            ["InitialStack"] = 2000,
            ["ActionCardBackIndex"] = 0,
            ["Deck"] = Enumerable.Range(0, 10).Select(static kind => (byte)kind).ToArray(),
            ["Collection"] = Enumerable.Range(0, 10).Select(static kind => (byte)kind).ToArray(),
        });
        if (members.Count > 1) member.SetPlayerProperties(Lies);
        member.Connect("1");
        Dispatch(member, () => member.IsOnMasterServer);
        if (members.Count == 1) member.CreateRoom(new(table.numSeats, PlaceKept, new Dictionary<string, object?>()));
        else member.JoinRoom(members[0].Room!.Name);
        Dispatch(member, () => member.IsInRoom);
        if (members.Count == 1) return;
        member.EventReceived += (code, _, sender) =>
        {
            if (code == (byte)MultiplayerManager.EventCode.RollCall && sender == members[0].LocalPlayer.ActorNumber) member.RaiseEvent(code, null);
        };
        if (members.Count == 2) member.EventReceived += (code, content, _) => Heard.Add(((MultiplayerManager.EventCode)code, content));
    }

    private void Dispatch(RoomClient member, Func<bool> until)
    {
        for (var tries = 0; !until(); tries++)
        {
            Assert.True(tries < 10);
            rooms.Clock.Advance(TimeSpan.FromSeconds(1));
            member.Dispatch();
            foreach (var other in members) other.Dispatch();
        }
    }
}
