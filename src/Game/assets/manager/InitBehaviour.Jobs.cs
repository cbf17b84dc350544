using System.Buffers.Binary;

namespace Qvam;

// What runs on a worker while the frames only ask whether it is done.
public sealed partial class InitBehaviour
{
    /// <summary>The local list, null when there is no sound one, and its install bits.</summary>
    ListData? list_i_;
    InstallData inst_i_;

    /// <summary>The bits are those of the file.</summary>
    bool inst_known_;

    /// <summary>The list and the bits that will be used.</summary>
    ListData list_w_;
    InstallData inst_w_;
    byte[] hash_byte_;

    static string PathOf(string file) => Loader.StoragePath + file;

    void LoadList()
    {
        list_i_ = null;
        inst_known_ = false;
        ListFiles.Recover(Loader.StoragePath);
        if (Storage.Read(PathOf(Setting.HASH_FILE)) is not { Length: >= sizeof(ulong) } hash
            || Storage.Read(PathOf(Setting.LIST_FILE)) is not { } bytes)
            return;
        var list = new ListData(bytes, bytes, BinaryPrimitives.ReadUInt64LittleEndian(hash));
        if (list.Error != null) return;
        list_i_ = list;
        var bits = Storage.Read(PathOf(Setting.INST_FILE));
        inst_known_ = bits?.Length == InstallData.Length(list.ItemList.Length);
        if (inst_known_) inst_i_ = new(bits!);
        else inst_i_.Init(list);
        ForgetWhatIsCut(list);
    }

    /// <summary>
    /// Items beyond the end of the container are not there, whatever their bits say. Taking the list over anew corrects
    /// the file too.
    /// </summary>
    void ForgetWhatIsCut(ListData list)
    {
        var end = Storage.GetSize(PathOf(Setting.DATA_FILE));
        foreach (var item in list.ItemList)
        {
            if (item.pos + item.size <= end) continue;
            inst_i_.Reset(item.index);
            inst_known_ = false;
        }
    }

    /// <summary>Takes the new list over. A list that is not what the hash says changes nothing.</summary>
    void CreateList(byte[] bytes)
    {
        list_w_ = new(bytes, new byte[bytes.Length], BinaryPrimitives.ReadUInt64LittleEndian(hash_byte_));
        // No bytes are a sound list without items, but never what the server has.
        var error = bytes.Length == 0 ? "hash error" : list_w_.Error;
        if (error != null) throw new InvalidDataException(error);
        inst_w_.Init(list_w_);
        if (list_i_ != null) Merge(list_i_.ItemList, list_w_.ItemList);
        ListFiles.Replace(Loader.StoragePath, hash_byte_, bytes, inst_w_.Bytes);
    }

    /// <summary>
    /// An item that kept its place and its bytes is still installed. Both lists are ordered by place.
    /// </summary>
    void Merge(Item[] before, Item[] now)
    {
        for (int i = 0, j = 0; i < now.Length && j < before.Length;)
        {
            if (now[i].pos == before[j].pos && now[i].hash == before[j].hash && inst_i_.Get(before[j].index))
                inst_w_.Set(now[i].index);
            var step = now[i].pos.CompareTo(before[j].pos);
            if (step <= 0) i++;
            if (step >= 0) j++;
        }
    }

    /// <summary>Gives the tables to the loader and the installer.</summary>
    void SetItems()
    {
        var container = new StorageWriter(PathOf(Setting.DATA_FILE), false);
        var end = list_w_.ItemList is [.., var last] ? (uint)(last.pos + last.size) : 0;
        if (container.Length != end) container.Length = end;
        container.Close();

        var items = Array.ConvertAll(list_w_.GroupData, _ => new Dictionary<int, Item>());
        var numbers = Array.ConvertAll(list_w_.GroupData, _ => new Dictionary<string, int>());
        foreach (var item in list_w_.ItemList)
        {
            items[item.grp][item.id] = item;
            numbers[item.grp].Add(item.name, item.id);
        }
        Loader.SetVariable(items, numbers);
        Installer.InstallData = inst_w_;
        Installer.ServerPaths = Array.ConvertAll(list_w_.GroupData, group => $"{Loader.ServerPath}{group.Path}/");
    }
}
