using Engine.UI;

/// <summary>A ranking, six rows to a page: the part "rankPager" around one row.</summary>
public sealed class RankPager : Component
{
    const int pageNumber = 6;

    [Child("gridRank")] readonly Grid _gridRank = null!;
    [Child("labEmpty")] readonly Label _labEmpty = null!;
    [Child("labPage")] readonly Label _labPage = null!;
    [Child("btnNext")] readonly Button _btnNext = null!;
    [Child("btnPre")] readonly Button _btnPre = null!;

    int sumIndex, curIndex;
    Action? showPage;

    /// <summary>The page stays, as far as there still is one.</summary>
    /// <param name="fill">Gets a row, the entry's place from 0, and the entry.</param>
    public void Show<TRow, T>(IReadOnlyList<T> entries, Action<TRow, int, T> fill) where TRow : Component, new()
    {
        sumIndex = (entries.Count + pageNumber - 1) / pageNumber;
        showPage = () => _gridRank.Show<TRow, (int Index, T Entry)>(
            entries.Index().Skip(curIndex * pageNumber).Take(pageNumber), (row, ranked) => fill(row, ranked.Index, ranked.Entry));
        RefreshRankInfo(curIndex);
    }

    protected override void OnStart()
    {
        _btnNext.OnClick(EventClickbtnNext);
        _btnPre.OnClick(EventClickbtnPre);
    }

    void EventClickbtnNext() => RefreshRankInfo(curIndex + 1);

    void EventClickbtnPre() => RefreshRankInfo(curIndex - 1);

    void RefreshRankInfo(int page)
    {
        curIndex = Math.Clamp(page, 0, Math.Max(0, sumIndex - 1));
        (_btnPre.Node.Active, _btnNext.Node.Active) = (curIndex > 0, curIndex < sumIndex - 1);
        (_labEmpty.Node.Active, _labPage.Text) = (sumIndex == 0, sumIndex == 0 ? "" : $"{curIndex + 1}/{sumIndex}");
        showPage?.Invoke();
    }
}
