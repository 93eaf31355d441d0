using Faceoff.Online.Economy;
using Faceoff.Online.Hosting;
using Faceoff.Online.Storage;

namespace Faceoff.Online.Rooms;

/// <summary>
/// Writes down, beside who sits at a table, how many hands it has paid, as soon as everybody there knows. If the service ended before that, whoever was gone
/// would have the bets back that others have won. Only those who sit there over this machine can have missed the payment by their own fault: another one may
/// have ended before it.
/// </summary>
internal sealed class PaymentBook(Payments payments, House house, Database database, Clerks clerks, ILogger<PaymentBook> logger)
    : Rounds(TimeSpan.FromSeconds(0.2), logger)
{
    protected override async Task Go(CancellationToken stoppingToken)
    {
        foreach (var paid in payments.Heard.Chunk(SeatBook.SeatsAtOnce))
        {
            await clerks.Write(() =>
            {
                using var transaction = database.Begin("seats");
                transaction.Run(
                    "UPDATE seats SET hands_paid = @Hands, hands_to_know = CASE house WHEN @Name THEN @Hands ELSE hands_to_know END WHERE room = @Room",
                    paid.Select(payment => new { payment.Room, payment.Hands, house.Name }));
                transaction.Commit();
                return true;
            });
            payments.Forget(paid);
        }
    }
}
