/*
 * Tests the paged list against small servers in memory. Most of them answer synchronously, so the
 * rows are there as soon as a call returns; subjects stand in where answers must come late, and
 * fake timers where the list waits. The recorded page numbers show which reads took place.
 */
import { of, Subject, throwError } from 'rxjs';

import { tellFactsChange } from 'corvane/core/storage/changes';
import { PageAnswer, PagedList, PageRequest } from './paged-list';

/** A server's list of numbers. Its filter leaves out the multiples of a number. */
const bank = (rows: number[]) => {
  const asked: number[] = [];
  const list = new PagedList<number, number>({
    size: 3,
    // A row is its own id, so the numbers of one bank have to be distinct.
    idOf: (row) => row,
    load: (filter, { number, size }: PageRequest) => {
      asked.push(number);
      // A filter of 100 leaves out nothing in these short lists, while 2 leaves the odd numbers.
      const found = rows.filter((row) => row % filter !== 0);
      return of({ items: found.slice(number * size, (number + 1) * size), hasMore: found.length > (number + 1) * size });
    },
  });
  // The array itself is handed out, so a test that changes it changes the server's next answer.
  return { list, asked, rows };
};
const numbers = (count: number) => Array.from({ length: count }, (_, index) => index + 1);

describe('PagedList', () => {
  it('starts anew at the first page with a new filter', () => {
    const { list, asked } = bank(numbers(8));
    list.open(100);
    list.loadMore();
    expect(list.Items).toEqual([1, 2, 3, 4, 5, 6]);

    list.open(2);
    expect(list.Items).toEqual([1, 3, 5]);
    list.loadMore();
    // Asks for nothing: the four odd numbers fill page 0 and one row of page 1, so there is no
    // page 2.
    list.loadMore();
    expect(list.Items).toEqual([1, 3, 5, 7]);
    expect(asked).toEqual([0, 1, 0, 1]);
  });

  // Removed rows move the later ones forward at the server. Once 1 and 2 are gone from the six
  // shown, page 2 would start at 9, and 7 and 8 would be missed.
  it.each([[[2]], [[1, 2]], [[1, 2, 3]], [[2, 3, 4, 5]]])('skips nothing when %j were removed', (removed) => {
    const { list, rows } = bank(numbers(11));
    list.open(100);
    list.loadMore();
    for (const row of removed) {
      rows.splice(rows.indexOf(row), 1);
      list.remove(row);
    }
    while (list.HasMore) list.loadMore();

    expect(list.Items).toEqual(rows);
  });

  it('reads the shown rows again without removing them meanwhile', () => {
    const { list, rows, asked } = bank(numbers(8));
    list.open(100);
    list.loadMore();
    // The new row pushes 6 off the two pages that are read again, so it comes back with page 2.
    rows.unshift(20);
    list.refresh();
    expect(list.Items).toEqual([20, 1, 2, 3, 4, 5]);
    list.loadMore();
    expect([list.Items, list.HasMore, asked]).toEqual([rows, false, [0, 1, 0, 1, 2]]);
  });

  it.each([[[1, 2]], [[]]])('shows what is new after data have changed, until it is closed (%j)', (known) => {
    vi.useFakeTimers();
    // A copy, as the push below would otherwise change the array that the expected rows are made
    // from.
    const { list, rows } = bank([...known]);
    list.open(100);
    rows.push(7);
    tellFactsChange();
    vi.advanceTimersByTime(1000);
    expect(list.Items).toEqual([...known, 7]);
    list.clear();
    tellFactsChange();
    vi.advanceTimersByTime(1000);
    expect(list.Items).toEqual([]);
    vi.useRealTimers();
  });

  it('watches rows that the bank still works on until it is done or the user has left', () => {
    vi.useFakeTimers();
    let answer = ['new', 'new'];
    const load = vi.fn(() => of({ items: answer, hasMore: false }));
    // The rows are equal strings, so each needs an id of its own; no two symbols are equal.
    const list = new PagedList<string>({ load, idOf: (_) => Symbol(), isUnderWay: (row) => row === 'new' });
    list.open();
    vi.advanceTimersByTime(5000);
    answer = ['done', 'done'];
    vi.advanceTimersByTime(5000);
    // Three reads: one on opening and one in each span of 5000 ms. The last finds no row under
    // way, so the minute that follows adds none.
    expect([list.Items, load.mock.calls.length]).toEqual([['done', 'done'], 3]);
    vi.advanceTimersByTime(60_000);
    expect(load.mock.calls.length).toBe(3);

    answer = ['new'];
    list.reload();
    // The reload is the fourth read. Its row is still under way, but clearing the list ends the
    // watch.
    list.clear();
    vi.advanceTimersByTime(60_000);
    expect(load.mock.calls.length).toBe(4);
    vi.useRealTimers();
  });

  it('drops late answers to a former filter, and counts as empty only after an answer', () => {
    const answers: Subject<PageAnswer<string>>[] = [];
    const list = new PagedList<string, string>({
      idOf: (row) => row,
      // Each read gets a subject of its own, so the test decides which answer comes first.
      load: () => (answers.push(new Subject()), answers[answers.length - 1]),
    });
    const answer = (index: number, items: string[]) => (answers[index].next({ items, hasMore: false }), answers[index].complete());

    list.open('old');
    list.open('new');
    // The answer to the former filter arrives while the new one is still awaited.
    answer(0, ['old']);
    expect(list).toMatchObject({ Items: [], Loading: true, IsEmpty: false });
    answer(1, []);
    expect(list).toMatchObject({ Items: [], Loading: false, IsEmpty: true });
  });

  it('keeps its rows when a page fails, and asks for that page again', () => {
    let isDown = false;
    const load = (_: void, { number }: PageRequest) =>
      isDown ? throwError(() => new Error('down')) : of({ items: [number], hasMore: number < 2 });
    const list = new PagedList<number>({ idOf: (row) => row, size: 1, load });
    list.open();
    isDown = true;
    list.loadMore();
    expect(list).toMatchObject({ Items: [0], Loading: false, IsEmpty: false });
    expect(list.Error).toBeDefined();

    isDown = false;
    // Asks for page 1 again, the one that failed, so its row follows row 0 without a gap.
    list.retry();
    expect(list).toMatchObject({ Items: [0, 1], Error: undefined });
  });
});
