using Faceoff.Online.Hosting;
using Faceoff.Online.Storage;

namespace Faceoff.Online.Rooms;

/// <summary>
/// Writes down, beside who sits at a table, how many hands it has paid. It does so at once: if the service ended before, whoever was gone by then would have
/// the bets back that others have won.
/// </summary>
internal sealed class PaymentBook(Payments payments, Database database, Clerks clerks, ILogger<PaymentBook> logger)
    : Rounds(TimeSpan.FromSeconds(2), logger, payments.News)
{
    protected override async Task Go(CancellationToken stoppingToken)
    {
        foreach (var paid in payments.Unwritten.Chunk(SeatBook.SeatsAtOnce))
        {
            await clerks.Write(() =>
            {
                using var transaction = database.Begin("seats");
                transaction.Run("UPDATE seats SET hands_paid = @Value WHERE room = @Key", paid);
                transaction.Commit();
                return true;
            });
            payments.Forget(paid);
        }
    }
}
