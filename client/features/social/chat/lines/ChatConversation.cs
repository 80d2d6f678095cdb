using Engine.UI;

/// <summary>
/// Chat lines below each other. It follows the newest, unless the player has scrolled away: then it counts what he misses.
/// </summary>
public sealed class ChatConversation : Component
{
    const int padding = 5, mostCells = 110, mostWhileLocked = 400, endTolerance = 12;

    [Child("scrollview")] readonly ScrollView view = null!;
    [Child("table")] readonly Node table = null!;
    [Child("template")] readonly Label template = null!;
    [Child("unread")] readonly Node unread = null!;
    [Child("unread/Label")] readonly Label unreadLabel = null!;

    // A cell keeps its place for life, so that neither a new one nor dropping the oldest moves what the player reads.
    readonly Queue<Node> cellList = [];

    // A line is in its channel a frame before it is announced; one that was loaded meanwhile must not show twice.
    readonly HashSet<ChatMessage> loaded = [];
    float bottom;
    int unreadNum;

    [Setting] public int ContentWidth { get; set; } = 300;
    [Setting] public int SystemWidth { get; set; } = 500;

    public bool IsLock { get; private set; }

    float Width => view.Panel!.Width;

    /// <summary>Begins anew with these lines.</summary>
    public void Show(IEnumerable<ChatMessage> lines)
    {
        while (cellList.TryDequeue(out var cell)) cell.DestroyNow();      // or they would be drawn once more, among the new
        bottom = 0;
        ShowNewest();
        loaded.Clear();
        foreach (var line in lines)
        {
            Add(line);
            loaded.Add(line);
        }
    }

    public void Add(ChatMessage line)
    {
        if (loaded.Contains(line)) return;
        bool isSystem = line.From < 0;
        string control = isSystem ? "ChatSysItem" : EntityManager.IsUser(line.From) ? "ChatUIItemSelf" : "ChatUIItem";
        if (UIUtility.LoadAndInstance<ChatItem>(table, control) is not { } item) return;
        item.InitData(line, isSystem ? SystemWidth : ContentWidth, template, isCanClick: true, padding, isInMainUI: false);
        Append(item.Node, new(item.IsMirrored ? Width : 0, -padding), item.Height);
        if (IsLock) showUnread();
    }

    /// <summary>Adds a control that is no line, like a divider, around the middle of a row of that height.</summary>
    public T? Add<T>(string control, float height) where T : Component, new()
    {
        var cell = UIUtility.LoadAndInstance<T>(table, control);
        if (cell is not null) Append(cell.Node, new(Width / 2, -height / 2), height);
        return cell;
    }

    protected override void OnWake()
    {
        view.Measure = Measure;
        view.DragStarted = () => IsLock = true;
        view.Stopped = onStoppedMoving;
        unread.OnClick(ShowNewest);
    }

    void Append(Node cell, Vector2 offset, float height)
    {
        cell.LocalPosition = new(offset.X, bottom + offset.Y, 0);
        bottom -= height;
        cellList.Enqueue(cell);
        while (cellList.Count > (IsLock ? mostWhileLocked : mostCells)) cellList.Dequeue().Destroy();
        if (view.Node.Get<SpringMove>() is { Moving: true }) IsLock = true;      // the wheel is turning
        if (!IsLock) view.SetDragAmount(0, 1);
    }

    Bounds Measure()
    {
        var corner = new Vector2(table.LocalPosition.X, table.LocalPosition.Y);
        float top = cellList.TryPeek(out var oldest) ? oldest.LocalPosition.Y + padding : 0;
        return new(corner + new Vector2(0, bottom), corner + new Vector2(Width, top));
    }

    void onStoppedMoving()
    {
        var clip = view.Panel!.FinalClip;
        IsLock = Measure().Min.Y < clip.Y - clip.W / 2 - endTolerance;
        LogCtrl.Debug($"isLock:{IsLock}");
        if (!IsLock) ShowNewest();
    }

    void showUnread()
    {
        unread.Active = true;
        unreadLabel.Text = Lang.Chat_New_Message_Tips.With(++unreadNum);
    }

    void ShowNewest()
    {
        (IsLock, unreadNum, unread.Active) = (false, 0, false);
        view.SetDragAmount(0, 1);
    }
}
