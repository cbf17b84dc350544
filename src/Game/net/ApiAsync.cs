using Engine;
using Network;
using Qv;

/// <summary>
/// Repeats a request at an interval until its result is accepted: waits for something that changes on the server.
/// </summary>
public class ApiAsync
{
    readonly float m_Interval;
    readonly Func<Api, bool> m_CheckFunc;
    readonly Task m_Task;
    float m_Timer;

    /// <summary>The request has been queued by its construction.</summary>
    public ApiAsync(Api api, Func<Api, bool> check, float interval)
    {
        Api = api;
        m_CheckFunc = check;
        m_Interval = interval;
        m_Timer = interval;
        m_Task = Task.Create(UpdateMain, Priority.USER_CONNECT_ASYNC_UPDATE);
    }

    /// <summary>The result has been accepted.</summary>
    public bool IsDone { get; private set; }

    public Api? Api { get; private set; }

    /// <summary>Ends the repeats and drops this request; those of others go on.</summary>
    public virtual void Delete()
    {
        m_Task.Clear();
        if (Api == null) return;
        Network.System.Remove(Api);
        WebUtility.Disconnect(Api);
        Api = null;
    }

    void UpdateMain()
    {
        if (IsDone || Api == null) return;
        if (Api.Done && m_CheckFunc(Api))
        {
            IsDone = true;
            return;
        }
        m_Timer -= Time.Delta;
        if (m_Timer >= 0 || !Api.Done) return;
        m_Timer = m_Interval;
        Api.AsyncRetry();
    }
}
