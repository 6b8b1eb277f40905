/*
 * Puts modal content into the containers of the root component and ties each content's events to
 * its container. `initialize` must run first, as it stores the containers and component types that
 * the rest depends on. The show methods go through `_fill`, which creates the content and makes it
 * the container's `InnerComponent`; most then wire its `cancel` event to closing. Some methods
 * also set up and open the modal, while `showModal`, `showPinModal`, `showConfirmModal` and
 * `showModalNotification` return the container unopened. Containers are reused, so subscriptions
 * to a content's events end when that content is destroyed.
 */
import { EnvironmentInjector, Injectable, reflectComponentType, Type } from '@angular/core';
import { Router } from '@angular/router';
import { defer, filter, map, Observable, of, pairwise, Subject, take, takeUntil, timer } from 'rxjs';

import { JsTrackerEventsEnum } from 'corvane/core/event-tracker/js-tracker-events.enum';
import { JsTrackerOptions } from 'corvane/core/event-tracker/js-tracker.options';
import { JsTrackerService } from 'corvane/core/event-tracker/js-tracker.service';
import { MessagesStorageService } from 'corvane/core/storage/messages-storage.service';
import { ActionButton } from './action-button';
import { IModalContainer, ModalContent } from './i-modal-container';
import { ConfirmHandle, IModalService, ShowModalOptions } from './i-modal.service';
import { MessageLayer } from './message-layer';
import { ModalBaseComponent } from './modal-base.component';
import { ModalMessagesService } from './modal-messages.service';
import { InfoModalParams, ModalRoot, ResultModalModel } from './modal-root';
import { askBy, Question } from './question';
import { isInDialogue } from './whole-dialogue';

/** What the service needs of the component that shows an information modal. */
export interface InfoModalContent extends ModalBaseComponent {
  /**
   * A function, which `showInfoModal` replaces before it opens the container.
   */
  props: () => { params: InfoModalParams };
  btnSubscription: Observable<'accept' | 'reject'>;
}

export interface ResultModalContent extends ModalBaseComponent {
  model?: ResultModalModel;
}

/**
 * In milliseconds, for modal notifications only; notifications in the shared message layer have a
 * longer time of their own.
 */
const notificationTime = 5000;

/**
 * The library's modal service. It draws nothing itself: the root component gives it containers, and the front end names the components for
 * messages, confirmations, information and results.
 */
@Injectable()
export class ModalService extends ModalMessagesService {
  protected _confirmComponentType?: Type<unknown> | null;
  /**
   * `initialize` sets neither this nor the result component. Until they are assigned,
   * `showInfoModal` and `showResultModal` throw.
   */
  protected _infoComponentType?: Type<InfoModalContent>;
  protected _resultComponentType?: Type<ResultModalContent>;

  /**
   * The containers are copied from the root in `initialize`, so one that the root gains later is
   * not seen until `initialize` runs again.
   */
  protected _modalComponent?: IModalContainer;
  protected _modalComponentV2?: IModalContainer;
  protected _modalConfirmComponent?: IModalContainer;
  protected _modalPopupComponent?: IModalContainer;
  protected _modalNotificationComponent?: IModalContainer;
  protected _modalPinComponent?: IModalContainer;
  protected _modalAbovePinComponent?: IModalContainer;

  /** Emits when the PIN has closed. */
  protected _userIsBack = new Subject<void>();

  /**
   * Read once, when the service is created; a later change of the option has no effect on this
   * instance.
   */
  protected readonly _sendModalEvents = JsTrackerOptions.Instance.SendModalEvents;

  constructor(
    componentRegistry: EnvironmentInjector,
    messagesStorage: MessagesStorageService,
    jsTracker: JsTrackerService,
    router: Router,
  ) {
    super(componentRegistry, messagesStorage, jsTracker, router);
  }

  override initialize(
    messageComponentType: Type<MessageLayer>,
    confirmComponentType: Type<unknown> | null,
    notificationComponentType: Type<MessageLayer> | null,
    rootComponent: ModalRoot,
    autoClose = true,
  ): void {
    this._messageComponentType = messageComponentType;
    this._confirmComponentType = confirmComponentType;
    this._notificationComponentType = notificationComponentType;
    this._rootComponent = rootComponent;
    this._modalComponent = rootComponent.modalContainer;
    this._modalComponentV2 = rootComponent.rdModalContainer;
    this._modalConfirmComponent = rootComponent.modalConfirmContainer;
    this._modalPopupComponent = rootComponent.modalPopupContainer;
    this._modalNotificationComponent = rootComponent.modalNotificationContainer;
    this._modalPinComponent = rootComponent.modalPinContainer;
    this._modalAbovePinComponent = rootComponent.modalAbovePinContainer;
    this._initialized = true;
    this._autoClose = autoClose;
  }

  /**
   * The same object under a narrower type: here errors and questions take the same path whether or
   * not the PIN is open.
   */
  get abovePin(): Pick<IModalService, 'showError' | 'ask'> {
    return this;
  }

  get IsPinOpen(): boolean {
    return this._modalPinComponent?.Visible ?? false;
  }

  afterPin(): Observable<void> {
    // `defer` checks the PIN at subscription, not when `afterPin` is called. Without a PIN it
    // emits at once; otherwise it waits for the next time the PIN content is destroyed.
    return defer(() => (this.IsPinOpen ? this._userIsBack.pipe(take(1)) : of(undefined)));
  }

  whenFree(): Observable<void> {
    // Checks at once and then each second, so the earliest answer comes after one second. If it is
    // free at 0 s, busy at 1 s, and free at 2 s and 3 s, it emits at 3 s.
    return timer(0, 1000).pipe(
      map(() => !this._openContainers().length && !isInDialogue()),
      // Free twice in a row, as there is a moment without a modal between two steps of a dialogue.
      pairwise(),
      filter(([before, now]) => before && now),
      take(1),
      map(() => undefined),
    );
  }

  /**
   * Chooses the container: the one above the PIN for a modal that opens a session, if the root has
   * it; then the second version for `useV2`, if the root has it; otherwise the ordinary one. The
   * caller still has to set up the content and call `open`.
   */
  showModal<T>(componentType: Type<T>, options?: ShowModalOptions): IModalContainer<T> {
    const ordinary = options?.useV2 ? (this._modalComponentV2 ?? this._modalComponent) : this._modalComponent;
    return this._showIn((options?.opensSession && this._modalAbovePinComponent) || ordinary, componentType, options?.injector);
  }

  showPinModal<T>(componentType: Type<T>): IModalContainer<T> {
    const container = this._showIn(this._modalPinComponent, componentType);
    // Bound to the content's destruction, so whoever waits in `afterPin` goes on however the PIN
    // was closed.
    container?.InnerComponent.onDestroy?.(() => this._userIsBack.next());
    return container;
  }

  closePinModal(): void {
    // The container above the PIN goes first, and hidden or absent ones are skipped.
    for (const container of [this._modalAbovePinComponent, this._modalPinComponent]) if (container?.Visible) container.innerClose?.();
  }

  /**
   * Falls back to the ordinary container when the root has none for confirmations. It doesn't wire
   * `cancel`, so a caller that needs it does so itself, as `showConfirm` does.
   */
  showConfirmModal<T>(componentType: Type<T>): IModalContainer<T> | null {
    this.IsOpenModal = true;
    return this._fill(this._modalConfirmComponent ?? this._modalComponent, componentType);
  }

  ask(question: Question): Observable<boolean> {
    // The arrow function keeps `this`, because `askBy` calls `showConfirm` as a plain function.
    return askBy((...dialog) => this.showConfirm(...dialog), question);
  }

  showConfirm(
    title: string,
    okButton: ActionButton,
    cancelButton?: ActionButton | null,
    message?: string | null,
    css?: string | null,
    loading?: boolean,
    isCancelBtnLink?: boolean,
    subtitle?: string,
  ): ConfirmHandle {
    const container = this.showConfirmModal(this._confirmComponentType as Type<ModalBaseComponent>);
    if (!container) return null as never;

    // The content gets its texts and buttons before the container opens.
    container.InnerComponent.instance.initialize(title, okButton, cancelButton, message, css, loading, isCancelBtnLink, subtitle);
    void container.open(css ?? undefined);
    this._closeOnCancel(container);
    return container;
  }

  /** The sixth argument is the display time in milliseconds. */
  showError(error: unknown, title?: string | null, css?: string, link?: string, dismissible?: boolean, timeout?: number): void {
    this._showNotification({ title: title ?? undefined, message: error, css, link, dismissible, timeout }, 'error');
  }

  /**
   * Returns null when the root has no such container. The delay is in milliseconds and counts from
   * this call, not from the moment the caller opens the container.
   */
  showModalNotification<T>(componentType: Type<T>, isAutoClose = true, autoCloseDelay = notificationTime): IModalContainer<T> | null {
    this.IsOpenModal = true;
    const container = this._fill(this._modalNotificationComponent, componentType);
    if (container && isAutoClose) {
      const timer = setTimeout(() => container.close(), autoCloseDelay);
      // The container is reused, so a timer that outlived its content could close the next
      // notification.
      container.InnerComponent.onDestroy?.(() => clearTimeout(timer));
    }
    return container;
  }

  showInfoModal(params: InfoModalParams): void {
    const container = this.showModal(known(this._infoComponentType), { useV2: true });
    const content = container.InnerComponent.instance;
    content.props = () => ({ params });
    void container.open();

    const { onCloseRoute } = params;
    // Kept as a subscription so that a button's action can cancel the navigation.
    const closing = onCloseRoute ? container.onClose.subscribe(() => void this._router.navigateByUrl(onCloseRoute)) : undefined;
    const { acceptButtonFn, rejectButtonFn } = params.buttonsInfo ?? {};
    // Without actions the buttons are not listened to here, and only `onCloseRoute` applies.
    if (!acceptButtonFn && !rejectButtonFn) return;
    // A button without an action still closes the modal. With only `acceptButtonFn` given,
    // "reject" runs nothing and keeps `closing`, so the user is led to `onCloseRoute`; "accept"
    // drops that navigation, runs its action and then closes.
    content.btnSubscription.subscribe((button) => {
      const act = button === 'accept' ? acceptButtonFn : rejectButtonFn;
      // The action itself may lead to a page.
      if (act) closing?.unsubscribe();
      act?.();
      void this.closeAll();
    });
  }

  showResultModal(model: ResultModalModel): IModalContainer {
    const container = this.showModal(known(this._resultComponentType), { useV2: true });
    const content = container.InnerComponent.instance;
    content.model = model;
    // With `dontCloseOnSubmit` the modal stays open after a submit, and closing it is left to the
    // caller or the user.
    if (!model.dontCloseOnSubmit) content.submit.subscribe(() => container.close());
    void container.open();
    return container;
  }

  /**
   * Closes the two ordinary containers and removes the message layers from the dialog anchor. The
   * containers for confirmations, popups, notifications and the PIN are not in the list.
   */
  closeAll(): Promise<void> {
    this._dialogInstance?.destroy();
    for (const container of [this._modalComponent, this._modalComponentV2]) {
      if (!container || container.OffCloseAll) continue;
      container.close();
      this._modalComponent?.close();
      this._rootComponent?.dialogAncor?.viewContainerRef.clear();
      this.IsOpenModal = false;
    }
    return Promise.resolve();
  }

  protected _openContainers(): IModalContainer[] {
    const containers = [
      this._modalComponent,
      this._modalComponentV2,
      this._modalConfirmComponent,
      this._modalPopupComponent,
      this._modalNotificationComponent,
      this._modalPinComponent,
      this._modalAbovePinComponent,
    ];
    // Absent containers are dropped first, since the second filter reads a property of each.
    return containers.filter((container) => container !== undefined).filter(({ Visible }) => Visible);
  }

  protected _showIn<T>(container: IModalContainer | undefined, componentType: Type<T>, injector?: EnvironmentInjector): IModalContainer<T> {
    const filled = this._fill(container, componentType, injector);
    // Every real root has this container, so callers needn't check for null.
    if (!filled) return null as never;
    // Wired before the container is returned, so callers get closing on `cancel` without doing
    // anything.
    this._closeOnCancel(filled);
    this.IsOpenModal = true;
    return filled;
  }

  /** Puts new content into a container. A hidden container may still hold its old content, which is removed first. */
  private _fill<T>(
    container: IModalContainer | undefined,
    componentType: Type<T>,
    injector?: EnvironmentInjector,
  ): IModalContainer<T> | null {
    if (!container) return null;
    if (!container.Visible) container.complete?.();
    // Without an insertion point there is nowhere to create the content, so callers get null just
    // as for an absent container.
    if (!container.insertionPoint) return null;

    const content = this.create(componentType, container.insertionPoint, injector);
    container.InnerComponent = content;
    // Covers every way of closing, while `_closeOnCancel` handles only the content's own `cancel`.
    container.onClose.subscribe(() => (this.IsOpenModal = false));
    if (this._sendModalEvents) this._trackModal(container, content);
    return container;
  }

  /** Only while the content exists: later the container may show another one. */
  private _closeOnCancel<T>(container: IModalContainer<T>): void {
    const content = container.InnerComponent;
    // Content need not be a `ModalBaseComponent`. If it has no `cancel`, `_whileAlive` gets
    // undefined and substitutes a stream that never emits.
    this._whileAlive(content, (content.instance as Partial<ModalBaseComponent>).cancel).subscribe(() => {
      container.close();
      this.IsOpenModal = false;
    });
  }

  private _trackModal(container: IModalContainer, content: ModalContent<unknown>): void {
    const { cancel, submit } = content.instance as Partial<ModalBaseComponent>;
    // The component's selector names the modal in the events; it is undefined for a class that is
    // not a component.
    const modal = reflectComponentType((content.instance as object).constructor as Type<unknown>)?.selector;
    const track = (event: JsTrackerEventsEnum) => this._jsTracker.trackEvent(event, { modal });
    // Sent when the content is created, which is before the caller opens the container.
    track(JsTrackerEventsEnum.ModalOpened);
    this._whileAlive(content, submit).subscribe(() => track(JsTrackerEventsEnum.ModalSubmit));
    this._whileAlive(content, cancel).subscribe(() => track(JsTrackerEventsEnum.ModalCancel));
    // `onClose` belongs to the container, which outlives the content. Without the limit, closing a
    // later modal would be reported again under this one's selector.
    this._whileAlive(content, container.onClose).subscribe(() => track(JsTrackerEventsEnum.ModalClosed));
  }

  /**
   * Passes a stream on until the content is destroyed. Content without `onDestroy` never ends it.
   */
  private _whileAlive(content: ModalContent<unknown>, stream: Observable<unknown> = new Subject()): Observable<unknown> {
    const gone = new Subject<void>();
    content.onDestroy?.(() => gone.next());
    return stream.pipe(takeUntil(gone));
  }
}

/**
 * Turns a missing component type into a clear error at the call, before any container is touched.
 */
function known<T>(componentType: Type<T> | undefined): Type<T> {
  if (!componentType) throw new Error('This front end has no component for this kind of modal');
  return componentType;
}
