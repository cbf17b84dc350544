/*
 * Update steps through the states once a frame while jobs do the file work. The server's hash is
 * fetched while LoadList reads the stored list and install bits. If they agree, the stored list is
 * used; otherwise the new list is downloaded and CreateList takes it over. Both ways end in
 * SetItems, after which Done is set. The jobs share fields with the frames, so their results are
 * read only once the job has finished.
 */
using System.Buffers.Binary;

namespace Qvam;

/// <summary>Brings the stored asset list in line with the server's, and keeps what is already installed.</summary>
public sealed partial class InitBehaviour
{
    enum State
    {
        HASH_START,
        HASH_READ,
        LIST_START,
        LIST_READ,
        LIST_WAIT,
        ITEM_WAIT,
        ERROR,
        STOP,
    }

    /// <summary>
    /// The second is where ERROR goes on; Fail sets both together.
    /// </summary>
    State state_, state_return_;
    WebReader www_;
    Qv.Job job_;

    public bool Done { get; private set; }

    /// <summary>One step, once a frame.</summary>
    public void Update()
    {
        switch (state_)
        {
            case State.HASH_START:
                www_ = new(Loader.ServerPath + Setting.HASH_FILE);
                // After a quick retry the first one may still be at it.
                if (job_ is not { KeepWaiting: true }) job_ = new(LoadList);
                state_ = State.HASH_READ;
                break;
            case State.HASH_READ when www_.Error != null:
                Fail(www_.Error, State.HASH_START);
                break;
            case State.HASH_READ when www_.Done && !job_.KeepWaiting:
                if (job_.Error != null) Fail(job_.Error, State.HASH_START, job_.Fault);
                else TakeHash(Received());
                break;
            case State.LIST_START:
                www_ = new(Loader.ServerPath + Setting.LIST_FILE);
                state_ = State.LIST_READ;
                break;
            case State.LIST_READ when www_.Error != null:
                // The hash already received is still held, so only the list is fetched again.
                Fail(www_.Error, State.LIST_START);
                break;
            case State.LIST_READ when www_.Done:
                var list = Received();
                job_ = new(() => CreateList(list));
                state_ = State.LIST_WAIT;
                break;
            case State.LIST_WAIT when !job_.KeepWaiting:
                // Starting over from the hash fetches a new pair, rather than testing another list
                // against the same hash.
                if (job_.Error != null) Fail(job_.Error, State.HASH_START, job_.Fault);
                else StartItem();
                break;
            case State.ITEM_WAIT when !job_.KeepWaiting:
                if (job_.Error != null) Fail(job_.Error, State.HASH_START, job_.Fault);
                else
                {
                    Done = true;
                    state_ = State.STOP;
                }
                break;
            case State.ERROR when !Loader.Error:
                state_ = state_return_;
                break;
        }
    }

    byte[] Received()
    {
        var bytes = www_.Bytes!;
        www_.Close();
        return bytes;
    }

    /// <summary>After the player's retry it goes on in the given state.</summary>
    void Fail(string error, State again, Exception? fault = null)
    {
        // After a failed LIST_WAIT or ITEM_WAIT the reader was already closed by Received, so this
        // closes it a second time.
        www_.Close();
        state_ = State.ERROR;
        state_return_ = again;
        Loader.SetError(error, fault);
    }

    void TakeHash(byte[] bytes)
    {
        // Reading the hash takes eight bytes; seven would throw, so a short answer becomes an
        // error that can be retried.
        if (bytes.Length < sizeof(ulong)) Fail("hash error", State.HASH_START);
        else
        {
            hash_byte_ = bytes;
            // An equal hash is not enough: with unknown install bits the list is fetched anyway,
            // because CreateList also writes the bits file anew.
            if (list_i_ == null || BinaryPrimitives.ReadUInt64LittleEndian(bytes) != list_i_.Hash || !inst_known_)
                state_ = State.LIST_START;
            else
            {
                list_w_ = list_i_;
                inst_w_ = inst_i_;
                StartItem();
            }
        }
    }

    void StartItem()
    {
        job_ = new(SetItems);
        state_ = State.ITEM_WAIT;
    }
}
