/*
 * Checks the order and the lifetime of notices on a fake clock. The tests send notices through the
 * static methods of `NotificationsService`, and the component under test picks them up by its own
 * subscription. Each `draw` moves the clock and then renders, so an expectation sees the state
 * after the timers.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { of } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { CustomNotificationsComponent } from './custom-notifications.component';

describe('the notices host', () => {
  const start = () => {
    // The component subscribes in its constructor, so it has to exist before a test sends a
    // notice.
    const host = TestBed.createComponent(CustomNotificationsComponent);
    // Searched in the whole document, while the toast is searched only inside the host element.
    const alert = () => document.querySelector('app-custom-alert');
    const toast = () => host.nativeElement.querySelector('.message') as HTMLElement | null;
    const draw = async (time = 0) => {
      await vi.advanceTimersByTimeAsync(time);
      host.detectChanges();
    };
    return { host, alert, toast, draw };
  };

  beforeEach(() => {
    vi.useFakeTimers();
    // jsdom computes no sizes.
    Range.prototype.getBoundingClientRect = () => ({ width: 128.5 }) as DOMRect;
    TestBed.configureTestingModule({
      providers: [provideTranslateService(), { provide: IModalService, useValue: { IsPinOpen: false, afterPin: () => of(undefined) } }],
    });
  });

  afterEach(() => vi.useRealTimers());

  it('shows every result, each until the user has seen it', async () => {
    const { host, alert, draw } = start();
    // This one is shown at once, and the error below waits in the queue behind it.
    NotificationsService.showSuccess('Шаблон удален.');
    NotificationsService.showError(
      Object.assign(new ErrorModel(), { StatusCode: 444, Data: '<body><b>Заблокировано</b><script>steal()</script></body>' }),
    );
    await draw();
    expect(alert()?.textContent).toContain('Шаблон удален.');

    alert()?.querySelector<HTMLElement>('app-custom-button')?.click();
    host.detectChanges();
    // The second result stays for the whole minute, because only a toast gets a timer to end it.
    await draw(60_000);
    expect(alert()?.textContent).toContain('Операция не удалась');
    expect(alert()?.querySelector('.alert__text')?.innerHTML).toBe('<b>Заблокировано</b>');

    alert()?.querySelector<HTMLElement>('.alert__background')?.click();
    await draw();
    expect(alert()).toBeNull();
  });

  it('shows a toast for the given time, as wide as its text', async () => {
    const { toast, draw } = start();
    NotificationsService.showMessage('Номер карты скопирован');
    await draw(2999);
    expect([...(toast()?.classList ?? [])]).toEqual(['message', 'normal']);
    expect(toast()?.style.width).toBe('128.5px');
    // 2999 + 1 reaches the 3000 ms of the toast.
    await draw(1);
    expect(toast()).toBeNull();
  });

  it('replaces a toast by a result', async () => {
    const { alert, toast, draw } = start();
    NotificationsService.showMessage('Номер карты скопирован');
    NotificationsService.showSuccess('Шаблон создан');
    // Longer than the toast's 3000 ms: if its timer weren't cleared on replacement, it would take
    // the alert away.
    await draw(5000);
    expect(toast()).toBeNull();
    expect(alert()?.textContent).toContain('Шаблон создан');
  });
});
