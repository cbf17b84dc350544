using Qv;

namespace Game.Tests.Framework;

public sealed class TaskTests : IDisposable
{
    readonly List<string> log = [];

    public TaskTests() => Task.ClearAll();

    public void Dispose() => Task.ClearAll();

    [Fact]
    public void TasksRunByPriorityAndEqualOnesByAge()
    {
        Add("late", Priority.USER_TAP_EFFECT);
        Add("A", Priority.USER_SCENE_MAIN);
        Add("B", Priority.USER_SCENE_MAIN);
        Add("first", Priority.DEBUG_UPDATE);
        Assert.Equal("first A B late", Run());
        Assert.Equal("first A B late", Run());
    }

    [Fact]
    public void ATaskThatClearsItselfAndItsSuccessorSkipsNoOther()
    {
        Task? next = null;
        Add("before", Priority.QV_SCENE_MAIN);
        Add("A", Priority.USER_SCENE_MAIN, () =>
        {
            Task.ClearSelf();
            Task.ClearSelf();
            next!.Clear();
            next.Clear();
        });
        next = Add("B", Priority.USER_SCENE_MAIN);
        Add("C", Priority.USER_SCENE_MAIN);
        Assert.Equal("before A C", Run());
        Assert.Equal("before C", Run());
    }

    [Fact]
    public void ATaskThatClearsItsPredecessorGoesOn()
    {
        var before = Add("A", Priority.USER_SCENE_MAIN);
        Add("B", Priority.USER_SCENE_MAIN, () =>
        {
            Task.ClearSelf();
            before.Clear();
        });
        Add("C", Priority.USER_SCENE_MAIN);
        Assert.Equal("A B C", Run());
        Assert.Equal("C", Run());
    }

    [Theory]
    [InlineData(Priority.USER_SCENE_MAIN, "A B new", "A B new")]
    [InlineData(Priority.QV_FADE, "A B new", "A B new")]
    [InlineData(Priority.QV_SCENE_MAIN, "A B", "new A B")]
    public void ATaskLinkedMeanwhileRunsAtOnceWhenItsPlaceLiesAhead(Priority priority, string first, string second)
    {
        var linked = false;
        Add("A", Priority.USER_SCENE_MAIN, () =>
        {
            if (!linked) Add("new", priority);
            linked = true;
        });
        Add("B", Priority.USER_SCENE_MAIN);
        Assert.Equal(first, Run());
        Assert.Equal(second, Run());
    }

    [Fact]
    public void ATaskThatMovesItselfAheadRunsAgainThere()
    {
        Task? self = null;
        void Work()
        {
            log.Add("A");
            if (log.Count == 1) self!.Set(Work, Priority.QV_FADE);
        }
        self = new Task(Work, Priority.USER_SCENE_MAIN);
        Add("B", Priority.USER_SCENE_MAIN);
        Assert.Equal("A B A", Run());
        Assert.Equal("B A", Run());
    }

    Task Add(string name, Priority priority, Action? work = null) => new(() =>
    {
        log.Add(name);
        work?.Invoke();
    }, priority);

    string Run()
    {
        log.Clear();
        Task.Update();
        return string.Join(' ', log);
    }
}
