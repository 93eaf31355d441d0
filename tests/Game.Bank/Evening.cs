namespace Faceoff.Game.Bank;

/// <summary>
/// Some players, an evening long. They come, order chips, go broke, buy back, leave by the door, are killed, lose the line and return, while the service
/// itself ends and starts again.
/// </summary>
public sealed class Evening : Saloon
{
    /// <summary>Cash tables, and two tournaments.</summary>
    private static readonly int[] Tables = [1, 3, 4, 5, 6, 8, 15, 16, 2, 7];

    private TimeSpan serviceBackAt;
    private bool isStandingStill;

    /// <param name="seed">Where all chance comes from.</param>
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
        // Half of the time just after the next hand has begun.
        if (Chance.Next(2) == 0) PlayUntil(() => victim.Game?.Table?.Hand != table.Hand, within: 60);
        PlayFor(5 * Chance.NextDouble());
        if (victim.Game?.Table is null) return;
        var silence = TimeSpan.FromSeconds(14 * Chance.NextDouble());
        var trouble = Chance.Next(8);
        if (trouble == 0 && Service.IsUp) EndService();
        else if (trouble == 1) Freeze(victim, 0.6 * silence);
        else Go(victim, (Exit)Chance.Next((int)Exit.Deafness + 1), silence);
    }

    /// <summary>For a while nobody can reach it.</summary>
    private void EndService()
    {
        serviceBackAt = Now + TimeSpan.FromSeconds(2 + (20 * Chance.NextDouble()));
        // One player alone could have cut the own line, and has nothing back then.
        isStandingStill = Chance.Next(3) == 0 && Visitors.TrueForAll(visitor => visitor.Game?.Table is { Fee: 0 } && visitor.LineBackAt <= Now);
        if (isStandingStill) serviceBackAt = StopService();
        else if (Chance.Next(2) == 0) Service.Close();
        else Service.Kill(TimeSpan.FromSeconds(12 * Chance.NextDouble()));
        NoteEndOfService();
    }

    /// <returns>When it is reached again.</returns>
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
