/*
 * Checks how the modal service turns notification options into what a layer shows, keeps the list
 * of stored messages, maps the button of a notice and holds messages back during a dialogue.
 * Before each test the service gets a hand-made component instance as its notification container.
 * The clock is faked, so closing and waiting happen only when a test advances the time.
 */
import { ApplicationRef, ChangeDetectionStrategy, Component, createComponent, EnvironmentInjector, ViewContainerRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { Subject } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { MessagesStorageService } from 'corvane/core/storage/messages-storage.service';
import { MessageLayer } from './message-layer';
import { NotificationOptions, NotificationType } from './modal-messages.service';
import { ModalModule } from 'corvane/other-front-ends/core/modals/modal.module';
import { IModalService } from './i-modal.service';
import { ModalService } from './modal.service';
import { asWholeDialogue } from './whole-dialogue';

/**
 * An empty template is enough, as the tests read the fields of the instance and not the drawn
 * text.
 */
@Component({ selector: 'test-layer', changeDetection: ChangeDetectionStrategy.Eager, template: '' })
class LayerComponent implements MessageLayer {
  title = '';
  message = '';
  css = '';
  type = '';
  readonly close = new Subject<number | undefined>();

  constructor(readonly viewContainerRef: ViewContainerRef) {}
}

describe('notifications of the library', () => {
  let modals: ModalService;
  let stored: MessagesStorageService;
  const failure = (fields: Partial<ErrorModel>) => Object.assign(new ErrorModel(), fields);
  const list = () => {
    // A snapshot: it relies on `messages$` emitting during `subscribe`, since the subscription
    // ends at once and a later value would be missed.
    let messages: object[] = [];
    stored.messages$.subscribe((all) => (messages = all)).unsubscribe();
    return messages;
  };

  beforeEach(() => {
    // Comes before the services are created, so that timers started during the setup use the faked
    // clock, too.
    vi.useFakeTimers();
    TestBed.configureTestingModule({ providers: [provideRouter([]), ModalModule.forRoot().providers ?? []] });
    modals = TestBed.inject(IModalService) as ModalService;
    stored = TestBed.inject(MessagesStorageService);
    const anchor = createComponent(LayerComponent, { environmentInjector: TestBed.inject(EnvironmentInjector) });
    // A component made by `createComponent` belongs to no view tree; without this, change
    // detection of the application would pass it by.
    TestBed.inject(ApplicationRef).attachView(anchor.hostView);
    modals.initialize(LayerComponent, null, LayerComponent, { notificationContainer: anchor.instance });
  });

  afterEach(() => vi.useRealTimers());

  // Each row names only the fields that matter to it. A class of its own replaces the one of the
  // type, and a failure without a title gets the general one, with its warning as the message.
  it.each<[string, NotificationOptions, NotificationType, Partial<MessageLayer>]>([
    ['a text', { message: 'Готово' }, 'success', { title: '', message: 'Готово', css: 'isSuccess', isHideCloseBtn: false }],
    [
      'only a title',
      { title: 'Курс изменился' },
      'info',
      { title: 'Курс изменился', message: '', css: 'isInfo notification_wout-message' },
    ],
    ['a class of its own', { css: 'wide', dismissible: false }, 'info', { css: 'wide', isHideCloseBtn: true }],
    [
      'an error with a title',
      { message: failure({ ErrorTitle: 'Отказ', ErrorText: 'Нет прав' }) },
      'error',
      { title: 'Отказ', message: 'Нет прав' },
    ],
    [
      'a warning of the server',
      { message: failure({ WarningText: 'Повтор' }) },
      'error',
      { title: 'Операция не удалась', message: 'Повтор', css: 'isError' },
    ],
  ])('show %s', (_, options, type, shown) => {
    expect(modals._showNotification(options, type).instance).toMatchObject(shown);
  });

  it('share one layer and leave the list one by one', () => {
    const first = modals._showNotification({ message: 'Первое', timeout: 1000 }, 'info');
    const second = modals._showNotification({ message: 'Второе', withoutAutoClose: true }, 'info');
    modals._showNotification({ message: 'Третье' }, 'info');
    expect(second).toBe(first);
    expect(list()).toHaveLength(3);

    // At 1000 ms only the first has run out, and the newer of the other two stands first. By
    // 61,000 ms the third has left by the default time, while `withoutAutoClose` keeps the second.
    vi.advanceTimersByTime(1000);
    expect(list()).toMatchObject([{ message: 'Третье' }, { message: 'Второе' }]);
    vi.advanceTimersByTime(60_000);
    expect(list()).toMatchObject([{ message: 'Второе' }]);
  });

  it.each([
    [
      'the notice of type 11 leads to its own link',
      { type: '11', isVisible: true },
      { title: 'Перейти', route: '/offer', linkIsLocal: true },
    ],
    [
      'other notices lead where their button says',
      { type: '16', isVisible: true },
      { title: 'Подробнее', route: 'https://bank.example', linkIsLocal: false },
    ],
    ['a hidden button is none', { type: '11', isVisible: false }, undefined],
  ])('%s', (_, { type, isVisible }, button) => {
    // Holds both links at once, so only the type decides: 11 gives `/offer`, 16 the address of the
    // button.
    const notice = {
      type,
      additionalButtons: [{ isVisible, text: 'Подробнее', url: 'https://bank.example', linkIsLocal: false }],
      messageRedirectLink: '/offer',
      messageRedirectLinkIsLocal: true,
    };
    // `toEqual` treats an undefined `queryParams` like a missing one; for a hidden button the
    // whole expectation is undefined.
    expect(modals.mapCustomButtonToModalButton(notice)).toEqual(button && { ...button, queryParams: undefined });
  });

  it('hold back messages between two steps of a dialogue', () => {
    const signature = new Subject<void>();
    const seen = vi.fn();
    asWholeDialogue(signature).subscribe();
    modals.whenFree().subscribe(seen);
    vi.advanceTimersByTime(10_000);
    expect(seen).not.toHaveBeenCalled();
    // The dialogue ends by completing, without having emitted a value; the message may then take
    // up to 3000 ms, but comes once.
    signature.complete();
    vi.advanceTimersByTime(3000);
    expect(seen).toHaveBeenCalledOnce();
  });
});
