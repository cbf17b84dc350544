using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Server.Tests;

/// <summary>
/// Unknown members are skipped when an account is read, so a renamed one would silently be empty for every player.
/// stored-account.json is an account as it lies in players' files: add new members to it, and never change the old
/// ones.
/// </summary>
public class StoredAccountTests
{
    static readonly string text = File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "stored-account.json"));

    [Fact]
    public void ItLoadsWhole()
    {
        var loaded = JsonSerializer.SerializeToNode(
            StoredState.Read(Encoding.UTF8.GetBytes(text)), StateJson.Default.Account);
        foreach (var (name, stored) in JsonNode.Parse(text)!.AsObject())
            Assert.True(JsonNode.DeepEquals(stored, loaded![name]),
                $"{name} was {stored?.ToJsonString()}, is {loaded[name]?.ToJsonString()}");
    }

    [Fact]
    public void ItHasEveryMember()
    {
        var members = typeof(Account).GetProperties().Where(member => member.CanWrite).Select(member => member.Name);
        Assert.Empty(members.Except(JsonNode.Parse(text)!.AsObject().Select(member => member.Key)));
    }
}
