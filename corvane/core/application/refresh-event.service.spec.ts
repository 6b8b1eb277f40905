/*
 * Checks when a refresh counts as finished: after the first value or the end of each block, at
 * once without blocks, or with a block's failure.
 */
import { EMPTY, firstValueFrom, NEVER, of, Subject, throwError } from 'rxjs';

import { RefreshEventService } from './refresh-event.service';

describe('RefreshEventService', () => {
  it('is finished when every registered block has reloaded', () => {
    const refresh = new RefreshEventService();
    const slow = new Subject<void>();
    refresh.register(() => of(1), []);
    refresh.register(() => EMPTY, []);
    refresh.register(() => slow, []);
    // The returned function is called at once and removes the block; otherwise NEVER would hold
    // the refresh up for good.
    refresh.register(() => NEVER, [])();

    const done = vi.fn();
    refresh.start().subscribe(done);
    expect(done).not.toHaveBeenCalled();
    // The subject never completes; its first value is enough.
    slow.next();
    expect(done).toHaveBeenCalledOnce();
  });

  it('ends at once without blocks and fails with a block', async () => {
    const refresh = new RefreshEventService();
    await firstValueFrom(refresh.start());
    refresh.register(() => throwError(() => 'no connection'), []);

    await expect(firstValueFrom(refresh.start())).rejects.toBe('no connection');
  });
});
