namespace Engine.Tests;

public sealed class TestStoreTests : IStoreListener, IDisposable
{
    static readonly byte[] key = [.. Enumerable.Range(0, 32).Select(i => (byte)i)];

    readonly string dataFolder = Storage.DataFolder;
    readonly List<string> heard = [];

    public TestStoreTests() => Storage.DataFolder = Directory.CreateTempSubdirectory("store-").FullName;

    static string FilePath => Path.Combine(Storage.DataFolder, TestStore.FileName);

    [Fact]
    public void APurchaseIsOnTheDiskBeforeItIsDeliveredAndUntilItIsConfirmed()
    {
        var store = Open();
        store.Purchase("gems", "player");
        store.Update();
        var purchase = Assert.Single(Open().Pending);
        Assert.DoesNotContain("delivered", heard);
        store.Update();
        Assert.Contains("delivered", heard);

        var receipt = StoreReceipt.Read(purchase.Receipt);
        Assert.Equal(
            (purchase.OrderId, "gems", "player"), (receipt!.OrderId, receipt.ProductId, receipt.DeveloperPayload));
        Assert.True(receipt.IsSignedWith(key));
        Assert.False((receipt with { Json = receipt.Json.Replace("gems", "more") }).IsSignedWith(key));

        store.Confirm(purchase.OrderId);
        Assert.Empty(Open().Pending);
    }

    [Theory]
    [InlineData("[{\"OrderId\":")]
    [InlineData("[{\"OrderId\":\"1\"}]")]
    [InlineData("[null]")]
    [InlineData("null")]
    public void ADamagedFileIsSetAside(string text)
    {
        File.WriteAllText(FilePath, text);
        Assert.Empty(Open().Pending);
        Assert.Equal(["ready"], heard);
        Assert.Equal(text, File.ReadAllText(FilePath + ".damaged"));
    }

    /// <summary>Also a letter that only the signature misses, and a file that has gone.</summary>
    [Theory]
    [InlineData("gems", "gens")]
    [InlineData("TEST-", "REST-")]
    [InlineData("player", "prayer")]
    [InlineData("OrderId", "OrderIt")]
    [InlineData(null, null)]
    public void ADamagedFileCostsNoPaidPack(string right, string wrong)
    {
        Open().Pay("gems", "player");
        var text = File.ReadAllText(FilePath);
        if (right == null) File.Delete(FilePath);
        else File.WriteAllText(FilePath, text.Replace(right, wrong));
        Assert.Equal("player", StoreReceipt.Read(Assert.Single(Open().Pending).Receipt)!.DeveloperPayload);
        Assert.Equal(text, File.ReadAllText(FilePath));
    }

    [Theory]
    [InlineData("")]
    [InlineData("[]")]
    [InlineData("{\"Payload\":5}")]
    [InlineData("{\"Payload\":\"{}\"}")]
    public void WhatIsNoReceiptIsNotRead(string text) => Assert.Null(StoreReceipt.Read(text));

    public void Dispose()
    {
        Directory.Delete(Storage.DataFolder, true);
        Storage.DataFolder = dataFolder;
    }

    void IStoreListener.OnInitializeFailed() => heard.Add("closed");

    void IStoreListener.ProcessPurchase(StorePurchase purchase) => heard.Add("delivered");

    void IStoreListener.OnPurchaseFailed(string productId, PurchaseFailure reason) => heard.Add($"{reason}");

    void IStoreListener.OnInitialized() => heard.Add("ready");

    TestStore Open()
    {
        var store = new TestStore(key, (_, answer) => answer(true));
        store.Initialize([new("gems", "Gems", "1")], this);
        store.Update();
        return store;
    }
}
