/*
 * Runs the phone's modal service against a small root page with four real modal containers, while
 * the kit's alerts are replaced by a recorder. Before each test a fresh recorder and root are
 * made, and the root is handed to the service, which then draws contents into its containers. Time
 * is faked, so animations, toasts and delayed removals advance only through the shared wait
 * helper, which also refreshes the view. The cases then act as the user, the page or the opener
 * would, and check what is visible, what has the focus, what "back" does and how often listeners
 * are told.
 */
import {
  ChangeDetectionStrategy,
  Component,
  EnvironmentInjector,
  InjectionToken,
  Optional,
  Inject,
  ViewChild,
  createEnvironmentInjector,
} from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import type { AlertOptions } from '@ionic/angular';
import { provideTranslateService } from '@ngx-translate/core';

import { AlertController } from 'corvane/core/modals/alert-controller';
import { GoBackService } from 'corvane/core/application/back/go-back.service';
import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { ApplicationErrors } from 'corvane/core/http-requests/models/application-errors';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { ActionButton } from 'corvane/core/modals/action-button';
import { IModalContainer, ModalOpenOptions } from 'corvane/core/modals/i-modal-container';
import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';
import { ModalContainerComponent } from 'corvane/core/modals/modal-container.component';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { ModalService } from 'corvane/core/modals/modal.service';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { CustomAlertComponent } from 'corvane/mobile/custom-alert/custom-alert.component';
import { CustomModalComponent } from 'corvane/mobile/modal-sheet/custom-modal.component';
import { CustomNotificationsComponent } from 'corvane/mobile/notices/custom-notifications.component';
import { DefaultMessageMobileComponent } from 'corvane/shared/components/mobile/modal/default-message-mobile.component';
import { ContainerDirective } from 'corvane/shared/directives/container.directive';
import { MobileModalReloadService } from './mobile-modal-reload.service';
import { provideMobileModals } from './provide-mobile-modals';

/**
 * Not provided in the testing module, so a component sees null unless it is created with the child
 * injector of the `reload` test.
 */
const FEATURE = new InjectionToken<string>('a service of a lazy feature');

@Component({ selector: 'test-payment', changeDetection: ChangeDetectionStrategy.Eager, template: '<input /><button>Оплатить</button>' })
class PaymentComponent extends ModalBaseComponent {
  constructor(@Optional() @Inject(FEATURE) readonly feature: string | null) {
    super();
  }
}

@Component({ selector: 'test-pin', changeDetection: ChangeDetectionStrategy.Eager, template: '<button>1</button>' })
class PinComponent extends ModalBaseComponent {}

/**
 * The order of the containers matters. The type query for `modalContainer` takes the first match,
 * so the plain container has to stay first, and the log-in test finds the container above the PIN
 * as the last child.
 */
@Component({
  selector: 'test-root',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerDirective, CustomAlertComponent, CustomModalComponent, CustomNotificationsComponent, ModalContainerComponent],
  template: `
    <button id="opener">Открыть</button>
    <app-custom-notifications />
    @if (asks) {
      <app-custom-alert text="Удалить?" (close)="asks = false" />
    }
    @if (lists) {
      <app-custom-modal />
    }
    <div container></div>
    <modal-container />
    <modal-container #confirmContainer />
    <modal-container #pinContainer [pin]="true" />
    <modal-container #abovePinContainer [abovePin]="true" />
  `,
})
class RootComponent {
  @ViewChild(ContainerDirective, { static: true }) dialogAncor!: ContainerDirective;
  @ViewChild(ModalContainerComponent, { static: true }) modalContainer!: ModalContainerComponent;
  @ViewChild('confirmContainer', { static: true }) modalConfirmContainer!: ModalContainerComponent;
  @ViewChild('pinContainer', { static: true }) modalPinContainer!: ModalContainerComponent;
  @ViewChild('abovePinContainer', { static: true }) modalAbovePinContainer!: ModalContainerComponent;
  /**
   * Set to true by a test to draw the page's alert. The alert's close event sets it back to false,
   * so a test can read here whether something has closed the alert.
   */
  asks = false;
  lists = false;
}

/** Replaces the kit's alerts, as far as the service uses them. */
class KitAlerts {
  /**
   * Filled by `present`, not by `create`, so an alert that was created but not presented doesn't
   * appear here. The entries are the live objects: a later dismissal shows in their `dismissed`
   * flag.
   */
  readonly shown: (AlertOptions & { dismissed: boolean; dismiss(): void })[] = [];

  async create(options: AlertOptions) {
    const content = document.createElement('div');
    // Passing the message through a real element gives the markup as the browser parses it, so the
    // expected values are compared with what would be drawn and not with the raw string.
    content.innerHTML = String(options.message);
    let tell = (): void => {};
    // The promise runs its callback at once, so `tell` is already the real resolver when `create`
    // returns. Later calls of it change nothing, so a repeated dismissal is reported once.
    const dismissed = new Promise<void>((resolve) => (tell = resolve));
    // Uses `alert` before its declaration, which works because nobody can call `dismiss` until the
    // object below exists.
    const dismiss = () => {
      alert.dismissed = true;
      tell();
    };
    const alert = { ...options, message: content.innerHTML, dismissed: false, dismiss };
    return {
      present: async () => void this.shown.push(alert),
      onDidDismiss: () => dismissed,
      dismiss: async () => dismiss(),
    };
  }
}

describe('modals on the phone', () => {
  let root: ComponentFixture<RootComponent>;
  let modals: IModalService;
  let back: GoBackService;
  let alerts: KitAlerts;

  const contents = (tag: string) => root.nativeElement.querySelectorAll(tag).length;
  // Advances the fake clock and lets pending promises run, then refreshes the view. A change of
  // state made by a timer reaches the DOM only through that refresh. `wait(0)` is enough for work
  // that hangs on promises alone, such as creating an alert.
  const wait = async (time: number) => {
    await vi.advanceTimersByTimeAsync(time);
    root.detectChanges();
  };
  // Sent from the focused element, as a real key press would be. It has to bubble to reach
  // listeners further up, and be cancelable for `preventDefault` to have an effect.
  const press = (key: string) =>
    document.activeElement?.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true }));
  // The promise of `open` isn't awaited, because time stands still until `wait` moves it. The 300
  // ms let the opening finish.
  const openPayment = async (options?: ModalOpenOptions) => {
    const container = modals.showModal(PaymentComponent);
    void container.open('modal-layout_full', options);
    await wait(300);
    return container;
  };

  beforeEach(() => {
    // Comes before the components are created, so that their timers are fake from the start.
    vi.useFakeTimers();
    // jsdom computes no sizes.
    Range.prototype.getBoundingClientRect = () => new DOMRect();
    alerts = new KitAlerts();
    // The alert controller is listed after `provideMobileModals`, as the last provider of a token
    // wins. The catch-all route lets a navigation to any address succeed, which the test with
    // '/secure-error' needs.
    TestBed.configureTestingModule({
      providers: [
        provideRouter([{ path: '**', component: PinComponent }]),
        provideTranslateService(),
        provideMobileModals(),
        { provide: AlertController, useValue: alerts },
      ],
    });
    root = TestBed.createComponent(RootComponent);
    root.detectChanges();
    modals = TestBed.inject(IModalService);
    back = TestBed.inject(GoBackService);
    modals.initialize(DefaultMessageMobileComponent, null, null, root.componentInstance);
  });

  // The root is destroyed while the fake clock is still in place, so timers cleared on destruction
  // are cleared in the clock that holds them.
  afterEach(() => {
    root.destroy();
    vi.useRealTimers();
  });

  it('is the same service under both names', () => {
    expect(TestBed.inject(ModalService)).toBe(modals);
  });

  it('are drawn when they are first needed, as no page has to wait for them', async () => {
    const drawn = () => contents('.modal-container');
    expect(drawn()).toBe(0);
    await openPayment();
    expect(drawn()).toBe(1);
  });

  describe('a modal', () => {
    // The last column is the number of `onClose` events expected. Closing by the user is told
    // once; the opener that closes the modal itself already knows, so it hears nothing.
    it.each([
      ['"back"', () => back.handleEvent(), 1],
      ['Escape', () => press('Escape'), 1],
      ['its close button', () => root.nativeElement.querySelector('.modal__close').click(), 1],
      ['a tap beside it', () => root.nativeElement.querySelector('.modal-overlay').click(), 1],
      ['its opener', () => root.componentInstance.modalContainer.close(), 0],
    ])('closed by %s reports it to the code that has opened it', async (_, close, told) => {
      const payment = await openPayment();
      const heard = vi.fn();
      payment.onClose.subscribe(heard);

      close();
      // A second request arrives while the modal is still closing. It must not raise the count,
      // and the content is gone only after the wait below.
      back.handleEvent();

      expect(heard).toHaveBeenCalledTimes(told);
      expect(payment.Visible).toBe(false);
      await wait(300);
      expect(contents('test-payment')).toBe(0);
    });

    it('opened right after another one was closed is the only one and stays open', async () => {
      await openPayment();
      // Nothing is awaited before the next modal is shown, so any delayed clean-up of the first
      // one is still to come. The old content has to be gone at once, and the wait of 1000 ms
      // gives a late clean-up the chance to remove the wrong content.
      void modals.closeAll();
      const next = modals.showModal(PinComponent);
      expect([contents('test-payment'), contents('test-pin')]).toEqual([0, 1]);

      await wait(1000);
      void next.open();
      await wait(300);
      expect(contents('test-pin')).toBe(1);
      expect(next.Visible).toBe(true);
    });

    it("isn't closed by a late event of the former content", async () => {
      // Keeps the old content's instance beyond its closing. Its streams can still emit, and such
      // an event must not reach the modal that is now open, while the same event from the new
      // content must close it.
      const { instance: gone } = (await openPayment()).InnerComponent;
      void modals.closeAll();
      const next = await openPayment();

      gone.cancel.next(undefined);

      expect(next.Visible).toBe(true);
      next.InnerComponent.instance.cancel.next(undefined);
      expect(next.Visible).toBe(false);
    });

    // The option counts for one opening only. If it were remembered, the second modal, opened
    // without it, would survive `closeAll` as well.
    it('opened with offCloseAll stays open after closeAll, but not the next time', async () => {
      const container = await openPayment({ offCloseAll: true });
      void modals.closeAll();
      expect(container.Visible).toBe(true);
      container.close();
      await wait(300);

      await openPayment();
      void modals.closeAll();
      expect(container.Visible).toBe(false);
    });

    it('keeps the focus inside and returns it afterwards', async () => {
      document.body.append(root.nativeElement);
      const opener = root.nativeElement.querySelector('#opener');
      opener.focus();
      const container = await openPayment();
      const modal: HTMLElement = root.nativeElement.querySelector('.modal');
      expect(modal.contains(document.activeElement)).toBe(true);

      // Tries to move the focus out of the open modal. No time passes before the check, so the
      // focus has to be brought back synchronously.
      opener.focus();
      expect(modal.contains(document.activeElement)).toBe(true);

      container.close();
      root.detectChanges();
      await Promise.resolve();
      expect(document.activeElement).toBe(opener);
    });

    it('gets the services of the feature that called `reload` last', () => {
      // A child injector, like that of a lazy feature, with its own reload service. The same
      // component therefore gets null before `reload` and the feature's value after it.
      const feature = createEnvironmentInjector(
        [{ provide: FEATURE, useValue: 'счета' }, MobileModalReloadService],
        TestBed.inject(EnvironmentInjector),
      );
      expect(modals.showModal(PaymentComponent).InnerComponent.instance.feature).toBeNull();
      feature.get(MobileModalReloadService).reload();
      expect(modals.showModal(PaymentComponent).InnerComponent.instance.feature).toBe('счета');
    });
  });

  describe('the PIN modal', () => {
    const showPin = async () => {
      const container = modals.showPinModal(PinComponent);
      void container.open('modal-layout_full', { hideClose: true, offOverlayClose: true });
      await wait(300);
      return container;
    };

    // Each row shows something that could cover the PIN, take its focus or start a timer. The
    // results aren't awaited; whatever they begin runs during the waits of the test.
    it.each<[string, () => unknown]>([
      ['another modal', () => openPayment()],
      ['a modal that confirms', () => modals.showConfirmModal(PaymentComponent)?.open()],
      ['an information', () => modals.showInfoModal({ text: 'Счёт открыт', buttonsInfo: { acceptButtonText: 'Хорошо' } })],
      ['a result', () => modals.showResultModal({})],
      ['a success', () => modals.showSuccess('Платеж отправлен в банк.')],
      ['a warning', () => modals.showWarning('Проверьте сумму')],
      ['news', () => modals.showInfo('Изменился тариф')],
      ['a running operation', () => modals.showStatic('Загрузка')?.instance.closeLayer?.()],
      ['an error', () => modals.showError('Нет связи')],
      ['a question', () => modals.showConfirm('Выйти?', new ActionButton('Да')).close()],
      ['a notice', () => NotificationsService.showSuccess('Шаблон удален.')],
      ['a short notice', () => NotificationsService.showMessage('Номер карты скопирован')],
      ["a page's alert", () => (root.componentInstance.asks = true)],
      ["a page's sheet", () => (root.componentInstance.lists = true)],
    ])('stays open at %s and keeps the focus', async (_, show) => {
      document.body.append(root.nativeElement);
      const pin = await showPin();
      const modal = root.nativeElement.querySelector('.modal-container_pin .modal');

      show();
      await wait(1000);
      expect(modal.contains(document.activeElement)).toBe(true);
      back.handleEvent();
      press('Escape');
      void modals.closeAll();
      // Outlasts the notice times of 3 and 5 seconds in the service, so a message that runs out
      // can't take the PIN with it unnoticed.
      await wait(10_000);

      expect(pin.Visible).toBe(true);
      expect(contents('test-pin')).toBe(1);
      // The PIN's own content can still close it, which shows that the PIN ignored the earlier
      // attempts and wasn't merely stuck.
      pin.InnerComponent.instance.cancel.next(undefined);
      expect(pin.Visible).toBe(false);
    });

    // `showPinModal` makes way before it opens the PIN: the page's alert is closed for good, while
    // the payment stays open underneath and is still there afterwards.
    it('closes questions, but not other modals', async () => {
      const payment = await openPayment();
      root.componentInstance.asks = true;
      root.detectChanges();

      const pin = await showPin();
      expect([payment.Visible, root.componentInstance.asks]).toEqual([true, false]);
      pin.close();
      expect(payment.Visible).toBe(true);
    });

    // The flag tells whether the waiting messages appear in the end. After a log-out they must
    // not, as the next user would read them: the service completes its stream without a value, and
    // `_present` goes on only when a value arrives.
    it.each<[string, (pin: IModalContainer) => void, boolean]>([
      ['the user is back', (pin) => pin.close(), true],
      ['the log-out, never', () => TestBed.inject(GlobalEventService).unauthorizationEvent(), false],
    ])('holds back messages until %s', async (_, end, isTold) => {
      const shown = () => alerts.shown.map(({ message }) => message);
      const notice = () => root.nativeElement.querySelector('app-custom-notifications').textContent.trim();
      // Sent before the PIN opens, so this notice is already on its way. It is withdrawn under the
      // PIN and comes first afterwards; the success sent during the PIN follows it about three
      // seconds later.
      NotificationsService.showMessage('Номер карты скопирован');
      const pin = await showPin();
      modals.showError('Недостаточно средств на счёте');
      modals.showSuccess('Платеж отправлен в банк.');
      // Skips the queue, so it is the first alert recorded although it was the last one requested.
      modals.abovePin.showError('Нет связи');
      // A full minute, far longer than a notice lasts. Held messages must not use up their time
      // while nobody can see them.
      await wait(60_000);
      expect([shown(), notice()]).toEqual([['Нет связи'], '']);
      end(pin);
      await wait(1000);
      if (isTold) expect(notice()).toBe('Номер карты скопирован');
      await wait(3000);
      expect(shown()).toEqual(isTold ? ['Нет связи', 'Недостаточно средств на счёте'] : ['Нет связи']);
      expect(notice()).toBe(isTold ? 'Платеж отправлен в банк.' : '');
    });

    it('lies below the other steps of the log-in', async () => {
      document.body.append(root.nativeElement);
      const payment = await openPayment();
      // `opensSession` marks the content as a step of the log-in, so it goes to the container
      // above the PIN and keeps the focus there. Without it the PIN would take the focus back.
      const code = modals.showModal(PaymentComponent, { opensSession: true });
      void code.open();
      // The user has left the app to get the code, and now has to enter the PIN, too.
      const pin = await showPin();
      const above = root.nativeElement.querySelector('modal-container:last-child');
      above.querySelector('input').focus();
      expect(document.activeElement?.closest('modal-container')).toBe(above);

      code.close();
      expect([payment.Visible, pin.Visible]).toEqual([true, true]);
    });

    it.each([
      ['log-out', async () => TestBed.inject(GlobalEventService).unauthorizationEvent()],
      ['an unsafe device', () => TestBed.inject(Router).navigateByUrl('/secure-error')],
    ])('closes at %s and emits onClose', async (_, end) => {
      const pin = await showPin();
      const heard = vi.fn();
      pin.onClose.subscribe(heard);
      // The navigation is asynchronous and the service reacts to its NavigationEnd event, so the
      // end has to be awaited. The log-out closes the PIN within the call itself.
      await end();
      expect(pin.Visible).toBe(false);
      expect(heard).toHaveBeenCalledTimes(1);
    });
  });

  describe('a toast', () => {
    const layers = () => contents('default-message-mobile');

    it.each([
      ['after five seconds', () => wait(5100)],
      ['by a tap beside it', () => root.nativeElement.querySelector('.message__wrapper').click()],
      ['by closeAll', () => modals.closeAll()],
    ])('closes %s, only once, and switches "back" on again', async (_, close) => {
      const navigate = vi.spyOn(TestBed.inject(Router), 'navigateByUrl');
      // Tells the "back" service which page is open, so that "back" has somewhere to lead: from
      // the documents to the main page.
      back.manageRoute('/cabinet/documents');
      const heard = vi.fn();
      modals.showInfo('Изменился тариф')?.instance.close.subscribe(heard);
      root.detectChanges();
      expect(root.nativeElement.textContent).toContain('Изменился тариф');
      back.handleEvent();
      expect(navigate).not.toHaveBeenCalled();

      await close();
      // Runs past the toast's own timer even when it was closed earlier by a tap or by `closeAll`.
      // A timer left running would report a second closing.
      await wait(10_000);

      expect(layers()).toBe(0);
      expect(heard).toHaveBeenCalledTimes(1);
      back.handleEvent();
      expect(navigate).toHaveBeenCalledWith('/cabinet/main');
    });

    it('about a success blocks neither the page nor "back"', async () => {
      const navigate = vi.spyOn(TestBed.inject(Router), 'navigateByUrl');
      back.manageRoute('/cabinet/documents');
      // The message is the first argument and the title the second, but the title is shown first.
      // The service joins both with a line break, which the notice draws as <br>.
      modals.showSuccess('Отслеживайте статус в заявках', 'Заявка отправлена');
      await wait(0);
      expect(root.nativeElement.querySelector('.message').innerHTML).toContain('Заявка отправлена<br>Отслеживайте статус в заявках');
      expect(layers()).toBe(0);
      back.handleEvent();
      expect(navigate).toHaveBeenCalledWith('/cabinet/main');
    });

    it('that closes late doesn’t switch "back" on while a page has switched it off', async () => {
      // Only identifies who has switched "back" off. The toast ends within the 6 seconds, and its
      // end may lift its own block but not the one held by this object.
      const page = {};
      modals.showInfo('Курс изменился');
      back.disableGoingBack(page);
      await wait(6000);
      const navigate = vi.spyOn(TestBed.inject(Router), 'navigateByUrl');
      back.manageRoute('/cabinet/documents');
      back.handleEvent();
      expect(navigate).not.toHaveBeenCalled();
    });

    // Unlike other toasts it has no timer, so a caller that forgets `closeLayer` leaves the layer
    // on the screen. The text becomes the title and the message stays empty.
    it('about a running operation stays until its caller closes it', async () => {
      const loading = modals.showStatic('Загрузка файла');
      await wait(60_000);
      expect(layers()).toBe(1);
      expect(loading?.instance).toMatchObject({ title: 'Загрузка файла', message: '', isHideCloseBtn: true });
      loading?.instance.closeLayer?.();
      await wait(100);
      expect(layers()).toBe(0);
    });
  });

  it.each([
    ['takes questions and notices of the cabinet along', '/cabinet/main', false],
    ['leaves the reason to read before the cabinet', '/account/login', true],
  ])('a log-out %s', async (_, url, stays) => {
    // The service decides by the router's address at the moment of the log-out. '/cabinet/main'
    // starts with '/cabinet', so the question and the notice go; '/account/login' doesn't, so both
    // stay.
    vi.spyOn(TestBed.inject(Router), 'url', 'get').mockReturnValue(url);
    root.componentInstance.asks = true;
    NotificationsService.showError('Получатель закрыл счёт');
    await wait(0);
    root.detectChanges();
    TestBed.inject(GlobalEventService).unauthorizationEvent();
    await wait(0);
    root.detectChanges();
    expect([root.componentInstance.asks, document.body.textContent?.includes('Получатель закрыл счёт')]).toEqual([stays, stays]);
  });

  describe('an error', () => {
    // Has to be a real ErrorModel, because the service checks with `instanceof`. A plain object
    // with the same fields would count as something else and give an empty message.
    const failure = (fields: Partial<ErrorModel>) => Object.assign(new ErrorModel(), fields);
    const page = '<html><head><title>x</title></head><body><p>Запрос заблокирован</p><script>steal()</script></body></html>';

    // Texts are cut only above 200 characters: 200 stay whole, 201 become 200 and three dots. In
    // the row with open markup the cut keeps 190 letters and the 10 characters `<b onclick`. The
    // dots land inside that unfinished tag, and the parser drops it together with them, so only
    // the letters remain.
    it.each([
      ['a text', 'Нет связи', 'Нет связи'],
      ['a text with line breaks', 'Нет связи\nПовторите', 'Нет связи<br>Повторите'],
      ['200 characters', 'a'.repeat(200), 'a'.repeat(200)],
      ['201 characters', 'a'.repeat(201), `${'a'.repeat(200)}...`],
      ['markup that the cut leaves open', `${'a'.repeat(190)}<b onclick="steal()">b</b>`, `${'a'.repeat(190)}`],
      ['an error model', failure({ ErrorText: 'Лимит исчерпан' }), 'Лимит исчерпан'],
      ['markup that would lie over the screen', '<div class="ion-page">Отказ</div>', '<div>Отказ</div>'],
      ["the firewall's page", failure({ StatusCode: 444, Data: page }), '<p>Запрос заблокирован</p>'],
      ['something else', { message: 'TypeError' }, ''],
    ])('given as %s is shown safely', async (_, error, message) => {
      modals.showError(error);
      await wait(0);
      expect(alerts.shown).toMatchObject([{ header: 'Ошибка', message, cssClass: 'ion-alert_error' }]);
    });

    it('is shown by a notice when the kit’s alert can’t be loaded', async () => {
      const notices: string[] = [];
      // The stream is static and outlives the test, so the subscription is ended by hand below.
      const listening = NotificationsService.onNotify.subscribe(({ text }) => notices.push(text));
      vi.spyOn(TestBed.inject(AlertController), 'create').mockRejectedValue(new TypeError('Failed to fetch'));
      modals.showError('Счёт закрыт');
      const no = new ActionButton('Нет');
      no.onClick = vi.fn();
      // A question that can't be shown counts as "no": the handler of the refusing button runs
      // once, and a second notice follows that of the error.
      modals.showConfirm('Удалить?', new ActionButton('Да'), no);
      await wait(0);
      listening.unsubscribe();
      expect([notices.length, notices[0]]).toEqual([2, 'Счёт закрыт']);
      expect(no.onClick).toHaveBeenCalledOnce();
    });

    // With no modal open the service drops the error before it creates an alert, so the list later
    // holds just the second one, with its own heading.
    it('of unknown cause is shown only over an open modal', async () => {
      const unknown = failure({ ErrorCode: ApplicationErrors.Unknown, ErrorText: 'Неизвестная ошибка' });
      modals.showError(unknown);
      await wait(0);
      expect(alerts.shown).toHaveLength(0);
      await openPayment();
      modals.showError(unknown, 'Предупреждение');
      await wait(0);
      expect(alerts.shown).toMatchObject([{ header: 'Предупреждение' }]);
    });
  });

  describe('a question', () => {
    // 85 characters long, just above the limit of 80 beyond which a heading is treated as a
    // paragraph.
    const reason = 'В списке есть платежи в бюджет, по которым есть расхождения с начислениями в ГИС ГМП.';

    // In the first row the heading is split after the question mark, its question becomes the
    // heading and the rest moves above the text. In the second the question is found in the text
    // and isn't repeated there. In the third there is none, so the heading is empty and `<b>`
    // appears as escaped text.
    it.each([
      ['its own question', `Сменить пользователя? ${reason}`, 'Новый код.', 'Сменить пользователя?', `${reason}<br>Новый код.`],
      ['the question below it', reason, 'Подписать их без изменений?', 'Подписать их без изменений?', reason],
      ['nothing, if there is no question', `${reason} <b>`, '', '', `${reason} &lt;b&gt;`],
    ])('has in place of a paragraph as its heading %s', async (_, title, text, header, message) => {
      modals.showConfirm(title, new ActionButton('Да'), null, text);
      await wait(0);
      expect(alerts.shown).toMatchObject([{ header, message }]);
    });

    it('runs the handlers of its buttons, the confirming one first', async () => {
      const [yes, no] = [new ActionButton('Да'), new ActionButton('Нет')];
      yes.onClick = vi.fn(() => false);
      no.onClick = vi.fn();
      modals.showConfirm('Удалить?', yes, no, 'Шаблон<br>«Аренда»', 'wrap-text');
      await wait(0);

      const [{ buttons = [], ...dialog }] = alerts.shown;
      expect(dialog).toMatchObject({ header: 'Удалить?', message: 'Шаблон<br>«Аренда»', cssClass: 'wrap-text' });
      // A handler that returns false would keep the kit's dialog open.
      for (const button of buttons) expect(typeof button === 'object' && button.handler?.(undefined)).toBeUndefined();
      expect(yes.onClick).toHaveBeenCalledTimes(1);
      expect(no.onClick).toHaveBeenCalledTimes(1);
    });

    // Calls the button's handler and nothing more: the replaced alert doesn't close on a tap. A
    // dismissal seen after it therefore comes from the code that asked.
    const tap = (index: number) => {
      const button = alerts.shown[0].buttons?.[index];
      if (typeof button === 'object') button.handler?.(undefined);
    };

    // 'end' stands for the completion of the stream. The second tap on "yes" must add no answer,
    // and a dismissal without any button counts as "no".
    it.each<[string, () => unknown, unknown[]]>([
      ['two taps on "yes"', () => [tap(0), tap(0)], [true, 'end']],
      ['"no"', () => tap(1), [false, 'end']],
      ['a tap beside it', () => alerts.shown[0].dismiss(), [false, 'end']],
    ])('answers once, by %s, and closes', async (_, act, heard) => {
      const answers: unknown[] = [];
      modals.ask({ text: 'Удалить?' }).subscribe({ next: (agrees) => answers.push(agrees), complete: () => answers.push('end') });
      await wait(0);
      expect(alerts.shown[0].buttons).toMatchObject([{ text: 'Да' }, { text: 'Отмена' }]);
      act();
      await wait(0);
      expect(answers).toEqual(heard);
      expect(alerts.shown).toMatchObject([{ dismissed: true }]);
    });

    it('closes when the asker unsubscribes', async () => {
      // `no: null` leaves the refusing button out, whereas omitting `no` gives the default
      // "Отмена". Unsubscribing is the asker's way to take the question back.
      const asking = modals.ask({ text: 'Удалить?', no: null }).subscribe();
      await wait(0);
      expect(alerts.shown).toMatchObject([{ buttons: [{ text: 'Да' }], dismissed: false }]);
      asking.unsubscribe();
      await wait(0);
      expect(alerts.shown).toMatchObject([{ dismissed: true }]);
    });

    it('can be closed before it is shown', async () => {
      const question = modals.showConfirm('Продолжить?', new ActionButton('Да'), null);
      const heard = vi.fn();
      question.onClose.subscribe(heard);
      // The alert doesn't exist yet at this point. `close` waits for its promise, so the alert is
      // still created and presented, then dismissed at once, and `onClose` fires once.
      question.close();
      await wait(0);
      expect(alerts.shown).toMatchObject([{ dismissed: true }]);
      expect(heard).toHaveBeenCalledTimes(1);
    });
  });
});
