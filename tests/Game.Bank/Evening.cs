namespace Faceoff.Game.Bank;

/// <summary>
/// Lets some players play for an evening. They buy chips, lose them all, leave, lose the connection and return, and their games are killed. Meanwhile, the
/// service itself ends and starts again.
/// </summary>
public sealed class Evening : Saloon
{
    /// <summary>The numbers of some cash tables and of two tournaments.</summary>
    private static readonly int[] Tables = [1, 3, 4, 5, 6, 8, 15, 16, 2, 7];

    private TimeSpan serviceBackAt;
    private bool isStandingStill;

    /// <param name="seed">The seed of all random numbers.</param>
    public Evening(int seed)
        : base(seed)
    {
        for (var i = 1 + Chance.Next(1, 4); i > 0; i--) Invite("Player " + i);
    }

    public void Play(int sittings)
    {
        GoHome();
        for (var i = 0; i < sittings; i++)
        {
            PlayTables(60 + (180 * Chance.NextDouble()));
            GoHome();
            Settle();
        }
    }

    private protected override void Step()
    {
        base.Step();
        if (!Service.IsUp && Now >= serviceBackAt) StartService();
    }

    private void PlayTables(double seconds)
    {
        var table = Tables[Chance.Next(Tables.Length)];
        for (var end = Now + TimeSpan.FromSeconds(seconds); Now < end;)
        {
            foreach (var visitor in Visitors)
            {
                if (visitor.Game is null) visitor.Start();
                else if (visitor.Game.IsAtHome) visitor.Game.GoToTable(table);
            }

            PlayFor(20 * Chance.NextDouble());
            MakeTrouble();
        }
    }

    private void MakeTrouble()
    {
        var victim = Visitors[Chance.Next(Visitors.Count)];
        if (victim.Game?.Table is not { } table) return;
        // In half of the cases, wait until the next hand has just begun.
        if (Chance.Next(2) == 0) PlayUntil(() => victim.Game?.Table?.Hand != table.Hand, within: 60);
        PlayFor(5 * Chance.NextDouble());
        if (victim.Game?.Table is null) return;
        var silence = TimeSpan.FromSeconds(14 * Chance.NextDouble());
        var trouble = Chance.Next(8);
        if (trouble == 0 && Service.IsUp) EndService();
        else if (trouble == 1) Freeze(victim, 0.6 * silence);
        else Go(victim, (Exit)Chance.Next((int)Exit.Deafness + 1), silence);
    }

    /// <summary>Closes or kills the service, or only makes it unreachable for a while.</summary>
    private void EndService()
    {
        serviceBackAt = Now + TimeSpan.FromSeconds(2 + (20 * Chance.NextDouble()));
        // Simulate an outage only while all players are connected at cash tables. Otherwise, they might not get their bets back.
        isStandingStill = Chance.Next(3) == 0 && Visitors.TrueForAll(visitor => visitor.Game?.Table is { Fee: 0 } && visitor.LineBackAt <= Now);
        if (isStandingStill) serviceBackAt = StopService();
        else if (Chance.Next(2) == 0) Service.Close();
        else Service.Kill(TimeSpan.FromSeconds(12 * Chance.NextDouble()));
        NoteEndOfService();
    }

    /// <returns>The time at which the service can be reached again.</returns>
    private TimeSpan StopService()
    {
        var silence = TimeSpan.FromSeconds(12 + (10 * Chance.NextDouble()));
        Service.StandStill(silence);
        return Now + silence;
    }

    private void StartService()
    {
        if (isStandingStill) Service.GoOn();
        else Service.StartAgain();
        NoteStartOfService();
    }
}
