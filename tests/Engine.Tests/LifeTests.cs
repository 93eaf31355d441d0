namespace Faceoff.Engine.Tests;

public class LifeTests
{
    private readonly World world = new();
    private readonly List<string> heard = [];

    [Fact]
    public void Callbacks_come_in_their_order_and_a_late_starter_starts_late()
    {
        var parent = Make("a", active: false);
        Make("b", parent);
        Assert.Empty(heard);

        parent.IsActive = true;
        AssertHeard("a.create a.enable b.create b.enable");
        world.Step(0.1);
        AssertHeard("a.start b.start a.update b.update a.late b.late");

        parent.Children[0].Require<Recorder>().Enabled = false;
        parent.IsActive = false;
        AssertHeard("b.disable a.disable");
        parent.Destroy();
        AssertHeard("a.destroy b.destroy");
        Assert.False(parent.IsAlive);
    }

    [Fact]
    public void What_an_update_creates_joins_the_next_frame()
    {
        var first = Make("a");
        first.Require<Recorder>().Then["update"] = recorder =>
        {
            recorder.Then.Clear();
            Make("b");
        };
        world.Step(0.1);
        AssertHeard("a.create a.enable a.start a.update b.create b.enable a.late");
        world.Step(0.1);
        AssertHeard("b.start a.update b.update a.late b.late");
    }

    [Fact]
    public void A_service_that_another_brings_in_takes_part_from_then_on()
    {
        var frames = 0;
        world.At(FramePhase.Gui, () =>
        {
            if (world.Clock.Frame == 1) world.At(FramePhase.Input, () => frames++);
        });
        for (var i = 0; i < 3; i++) world.Step(0.1);
        Assert.Equal(2, frames);
    }

    [Fact]
    public void An_object_may_switch_itself_off_while_it_is_switched_on()
    {
        var self = new SceneObject("a", active: false);
        self.Add<Recorder>(recorder =>
        {
            recorder.Heard = heard;
            recorder.Then["enable"] = me => me.Object.IsActive = false;
        });
        self.IsActive = true;
        AssertHeard("a.create a.enable a.disable");
        Assert.False(self.IsActiveInHierarchy);
    }

    [Fact]
    public void A_component_that_removes_itself_leaves_the_next_one_its_turn()
    {
        var holder = Make("a", active: false);
        holder.Require<Recorder>().Then["enable"] = me => me.Destroy();
        holder.Add<Recorder>(recorder => recorder.Heard = heard);
        holder.IsActive = true;
        AssertHeard("a.create a.enable a.disable a.destroy a.create a.enable");
    }

    [Fact]
    public void A_path_leads_to_the_first_active_object_that_has_all_of_it()
    {
        var page = new SceneObject("page");
        new SceneObject("thumb", new SceneObject("slider", page), active: false);
        var thumb = new SceneObject("thumb", new SceneObject("slider", new SceneObject("row", page)));
        Assert.Same(thumb, world.Find("slider/thumb"));
        Assert.Same(thumb, world.Find("thumb"));
        Assert.Null(world.Find("row/thumb"));
    }

    [Fact]
    public void A_template_is_alive_when_its_clone_returns()
    {
        var template = new Template("card", card => card.Add<Recorder>(recorder => recorder.Heard = heard));
        template.Clone();
        AssertHeard("card.create card.enable");
        template.Clone(active: false);
        AssertHeard("");
    }

    [Fact]
    public void Quitting_ends_the_latest_first_with_the_flag_up()
    {
        Make("a");
        world.EndWithWorld(new Farewell(() => heard.Add("singleton")));
        Make("b").Require<Recorder>().Then["destroy"] = _ => heard.Add(world.IsQuitting ? "flag" : "no flag");
        heard.Clear();
        world.Quit();
        AssertHeard("b.disable b.destroy flag singleton a.disable a.destroy");
    }

    [Fact]
    public void A_failing_callback_ends_alone_and_is_logged()
    {
        Make("a").Require<Recorder>().Then["update"] = _ => throw new InvalidOperationException("boom");
        Make("b");
        heard.Clear();
        var logged = new List<LogLine>();
        Log.Written += logged.Add;
        world.Step(0.1);
        Log.Written -= logged.Add;
        AssertHeard("a.start b.start a.update b.update a.late b.late");
        Assert.Equal("InvalidOperationException: boom", Assert.Single(logged).Message);
    }

    private SceneObject Make(string name, SceneObject? parent = null, bool active = true)
    {
        var made = new SceneObject(name, parent, active);
        made.Add<Recorder>(recorder => recorder.Heard = heard);
        return made;
    }

    private void AssertHeard(string expected)
    {
        Assert.Equal(expected, string.Join(' ', heard));
        heard.Clear();
    }

    private sealed class Farewell(Action say) : IDisposable
    {
        public void Dispose() => say();
    }
}
