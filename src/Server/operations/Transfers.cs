namespace Server;

/// <summary>An account moves to another device with a code and a password.</summary>
public static class Transfers
{
    /// <summary>The length that the game's form allows.</summary>
    const int CodeLength = 12;

    [Operation(Caller = Caller.Account)]
    public static ApiMakeTransferCode.ResultData Make(Turn turn, ApiMakeTransferCode.SendData sent)
    {
        if (string.IsNullOrEmpty(sent.pass)) throw new Refusal("password");
        turn.Account.Transfer = Transfer.Make(sent.pass, CodeLength);
        return new() { code = turn.Account.Transfer.Code };
    }

    [Operation(Caller = Caller.Anybody)]
    public static ApiUserTransferCheck.ResultData Check(Turn turn, ApiUserTransferCheck.SendData sent)
    {
        var account = Find(turn, sent.code, sent.pass);
        return new() { success = account != null, name = account?.Name ?? "" };
    }

    /// <summary>
    /// Takes over an account, which gets a new id. The old device is told that another one plays now.
    /// </summary>
    [Operation(Caller = Caller.Anybody)]
    public static ApiUserTransfer.ResultData Take(Turn turn, ApiUserTransfer.SendData sent)
    {
        var account = Find(turn, sent.code, sent.pass);
        if (account == null)
        {
            // Saved although the request fails, so that the wrong password counts.
            turn.Save();
            throw new Refusal("transfer");
        }
        var hash = AccountOperations.NewSecret();
        account.Login = Accounts.KeyOf(hash);
        account.Session = null;
        account.Transfer = null;
        return new() { hash = hash };
    }

    static Account? Find(Turn turn, string code, string password)
    {
        if (turn.Accounts.FindTransfer(code ?? "") is not { } seat) return null;
        var account = turn.Open(seat);
        return account.Transfer is { } transfer && transfer.Code == code && transfer.Accepts(password ?? "")
            ? account
            : null;
    }
}
