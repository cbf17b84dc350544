namespace Engine.Tests.DeviceTests;

public sealed class NotificationTests
{
    [Fact]
    public void ANoticeIsShownOnceWhenItIsDueUnlessCancelled()
    {
        var shown = new List<string>();
        void Show(string title, string body) => shown.Add(title + ": " + body);
        Notifications.Due += Show;
        Time.Reset();
        Notifications.Send("Brewery", "done", 2);
        var cancelled = Notifications.Send("Stamina", "full", 2);
        Notifications.Cancel(cancelled);
        foreach (var expected in new[] { 0, 1, 1 })
        {
            Time.Advance(1);
            Notifications.Update();
            Assert.Equal(expected, shown.Count);
        }
        Assert.Equal(["Brewery: done"], shown);
        Notifications.Due -= Show;
    }

    [Theory]
    [InlineData("https://example.test/news?id=1", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("other://run", false)]
    [InlineData("news", false)]
    public void OnlyWebPagesAreOpened(string address, bool opened)
    {
        var pages = 0;
        void Count(string page) => pages++;
        Device.PageOpened += Count;
        Assert.Equal(opened, Device.OpenPage(address));
        Assert.Equal(opened ? 1 : 0, pages);
        Device.PageOpened -= Count;
    }
}
