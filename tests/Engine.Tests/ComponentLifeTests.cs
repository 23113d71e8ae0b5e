/*
 * Checks in which order components are told of their life, from creation over enabling, start and
 * frames to disabling and destruction. Diaries write each call into a list they share, so the list
 * shows the order across several nodes. A node's components hear nothing until it is added to the
 * app's root, and starts and frames come only with a step of the app.
 */
namespace Engine.Tests;

public class ComponentLifeTests
{
    private sealed class Diary(string name, List<string> pages) : Component
    {
        /// <summary>
        /// Runs inside OnFrame after the entry is written, so a test can act in the middle of a
        /// frame.
        /// </summary>
        public Action? Frame { get; set; }

        protected override void OnCreate() => pages.Add($"{name} created");
        protected override void OnEnable() => pages.Add($"{name} enabled");
        protected override void OnStart() => pages.Add($"{name} started");
        protected override void OnDisable() => pages.Add($"{name} disabled");
        protected override void OnDestroy() => pages.Add($"{name} destroyed");

        protected override void OnFrame()
        {
            pages.Add($"{name} frame");
            Frame?.Invoke();
        }
    }

    [Fact]
    public void A_tree_is_created_whole_then_enabled_then_started()
    {
        using var app = new HeadlessApp();
        var pages = new List<string>();
        var tree = new Node("parent", new Diary("a", pages)) { new Node("child", new Diary("b", pages)) };
        Assert.Empty(pages);

        app.Root.Add(tree);
        // Each phase goes through the whole tree, parent before child, before the next one begins.
        // In OnEnable a parent can therefore count on its children having been created.
        Assert.Equal(["a created", "b created", "a enabled", "b enabled"], pages);

        pages.Clear();
        app.Step();
        Assert.Equal(["a started", "b started", "a frame", "b frame"], pages);
    }

    [Fact]
    public void An_inactive_component_is_created_but_starts_when_it_is_first_shown()
    {
        using var app = new HeadlessApp();
        var pages = new List<string>();
        var node = new Node("hidden", new Diary("a", pages));
        // Switched off before it joins the tree, so that joining creates the component without
        // enabling it.
        node.SetActive(false);
        app.Root.Add(node);
        app.Step();
        Assert.Equal(["a created"], pages);

        node.SetActive(true);
        app.Step();
        Assert.Equal(["a created", "a enabled", "a started", "a frame"], pages);
    }

    [Fact]
    public void Destruction_is_felt_at_once_and_told_at_the_end_of_the_frame()
    {
        using var app = new HeadlessApp();
        var pages = new List<string>();
        var diary = new Diary("a", pages);
        var node = new Node("short life", diary);
        app.Root.Add(node);
        diary.Frame = () =>
        {
            node.Destroy();
            Assert.False(diary.Alive);
            Assert.Empty(app.Root.Children);
            Assert.DoesNotContain("a destroyed", pages);
        };
        // The second step proves that a destroyed component gets no further frame, as the list
        // holds only one.
        app.Step(times: 2);
        Assert.Equal(["a created", "a enabled", "a started", "a frame", "a disabled", "a destroyed"], pages);
    }

    /// <summary>As a pool does with what it has lent to a window.</summary>
    [Fact]
    public void What_is_moved_away_while_its_parent_ends_lives_on()
    {
        using var app = new HeadlessApp();
        var pages = new List<string>();
        var (lent, pool) = (new Node("lent", new Diary("lent", pages)), new Node("pool"));
        // Farewell sits on the window itself and is disabled before the children's turn comes. By
        // then "lent" hangs under the pool, which is active, so it is neither disabled nor
        // destroyed.
        var window = new Node("window", new Farewell(() => lent.SetParent(pool))) { lent, new Node("own", new Diary("own", pages)) };
        app.Root.Add(pool);
        app.Root.Add(window);
        window.Destroy();
        app.Step();
        // "own" was destroyed before the first step and so never starts. Its disabling is told at
        // once, its destruction only at the end of the step, after the frame of "lent".
        Assert.Equal(["lent created", "own created", "lent enabled", "own enabled", "own disabled", "lent started", "lent frame", "own destroyed"], pages);
    }

    private sealed class Farewell(Action say) : Component
    {
        protected override void OnDisable() => say();
    }

    [Fact]
    public void What_is_made_switched_off_stays_off()
    {
        using var app = new HeadlessApp();
        var (picture, button) = (new Picture { Enabled = false }, new Button());
        // The Fade is on the same node as the button and takes away its interactability, though
        // the button itself was left as made.
        app.Root.Add(new Node("group", new Fade { Interactable = false }, picture, button));
        app.Step();
        Assert.Equal((false, false), (picture.IsRunning, button.IsInteractable));
        picture.Enabled = true;
        // No step lies between, so enabling has to take effect at once.
        Assert.True(picture.IsRunning);
    }

    [Fact]
    public void Ten_thousand_idle_nodes_are_no_burden()
    {
        using var app = new HeadlessApp();
        for (var i = 0; i < 10_000; i++) app.Root.Add(new Node("idle", new Idle()));
        // Starts all the nodes and lets lists grow beforehand, so that only the steady state is
        // measured. The limit is on allocated memory, not on time.
        app.Step(times: 50);
        Assert.Equal(0, Allocations.Measure(static () =>
        {
            for (var i = 0; i < 50; i++) App.Step(0.016f);
        }));
    }

    private sealed class Idle : Component;
}
