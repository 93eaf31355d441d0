using System.Runtime.ExceptionServices;

namespace Faceoff.Engine.Art;

/// <summary>A small drawing that worker threads repeat many times a second, such as a blinking eye. Repeating it allocates no memory.</summary>
public sealed class RepeatedWork : IThreadPoolWorkItem
{
    private readonly Studio studio;
    private readonly Action draw;
    private ExceptionDispatchInfo? fault;
    private volatile bool isRunning;

    internal RepeatedWork(Studio studio, Action draw) => (this.studio, this.draw) = (studio, draw);

    public bool IsRunning => isRunning;

    /// <summary>Starts to draw the picture again. Only call this if it isn't being drawn.</summary>
    public void Start()
    {
        isRunning = true;
        studio.Begin();
        if (studio.Waits) ((IThreadPoolWorkItem)this).Execute();
        else ThreadPool.UnsafeQueueUserWorkItem(this, preferLocal: false);
    }

    /// <summary>Waits until the started drawing is done, and rethrows its exception if it failed.</summary>
    public void Finish()
    {
        for (var wait = default(SpinWait); isRunning;) wait.SpinOnce();
        var thrown = fault;
        fault = null;
        thrown?.Throw();
    }

    void IThreadPoolWorkItem.Execute()
    {
        try
        {
            draw();
        }
        catch (Exception exception)
        {
            fault = ExceptionDispatchInfo.Capture(exception);
        }

        studio.End();
        isRunning = false;
    }
}
