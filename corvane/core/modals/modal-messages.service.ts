/*
 * Shows toasts and notifications on behalf of the modal service and keeps the messages storage in
 * step with what is on screen. A toast gets a new component in the root's dialog anchor; its
 * `close` event destroys that component, and the destruction clears the timer and the storage
 * entry. A notification reuses one component, so its fields are overwritten each time and message
 * ids tell which notification has closed. Nothing can be shown until a subclass has set
 * `_initialized`, the root component and the component types. `IsOpenModal` is raised when a
 * message is shown and lowered when one closes.
 */
import { ComponentRef, EnvironmentInjector, isDevMode, Type, ViewContainerRef } from '@angular/core';
import { Router } from '@angular/router';
import { first } from 'rxjs';

import { JsTrackerService } from 'corvane/core/event-tracker/js-tracker.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { MessagesStorageService } from 'corvane/core/storage/messages-storage.service';
import { IModalService, MessageLayerRef } from './i-modal.service';
import { MessageButton, MessageLayer } from './message-layer';
import { MessageTypeEnum } from './message-type.enum';
import { ModalRoot } from './modal-root';
import { SegmentedNotificationType } from './segmented-notification-type';

export type NotificationType = 'success' | 'error' | 'warning' | 'info';

export interface NotificationOptions {
  title?: string;
  /** A text, an `ErrorModel` or another failure. */
  message?: unknown;
  /** Replaces the type's class. */
  css?: string;
  link?: string;
  /** False hides the close control. */
  dismissible?: boolean;
  button?: MessageButton;
  /**
   * When left out, the shared layer keeps the position that an earlier notification gave it.
   */
  position?: string;
  /**
   * No timer is started, so `timeout` has no effect.
   */
  withoutAutoClose?: boolean;
  /** Milliseconds. */
  timeout?: number;
}

/** A segmented notice as the server sends it, with what its buttons say. */
export interface ServerNotice {
  type: SegmentedNotificationType | string | number;
  /**
   * Only the first visible button is used; the rest are ignored.
   */
  additionalButtons?: { isVisible?: boolean; text?: string; url?: string; linkIsLocal?: boolean }[];
  messageRedirectLink?: string;
  messageRedirectLinkIsLocal?: boolean;
  queryParams?: Record<string, unknown>;
}

type ToastLook = Pick<MessageLayer, 'title' | 'message' | 'css' | 'type'>;

/**
 * In milliseconds, for toasts; it applies only while `_autoClose` is true.
 */
const toastTime = 5000;
const notificationTime = 8000;

/**
 * A type without an entry here gets an empty class.
 */
const notificationCss: Record<string, string> = { success: 'isSuccess', error: 'isError', warning: 'isWarning', info: 'isInfo' };

/** The half of the modal service that shows messages. Each toast has a layer of its own; all notifications share one. */
export abstract class ModalMessagesService extends IModalService {
  protected _initialized = false;
  /** Whether toasts close by themselves. */
  protected _autoClose = true;
  /**
   * Its anchors are looked up at each call, so an anchor that the root gains later is still found.
   */
  protected _rootComponent?: ModalRoot;
  protected _messageComponentType?: Type<MessageLayer>;
  protected _notificationComponentType?: Type<MessageLayer> | null;
  /** The newest message layer in the dialog anchor. */
  protected _dialogInstance?: ComponentRef<MessageLayer>;
  /**
   * Null until the first notification creates the layer, then reused for each later one.
   */
  protected _notificationsInstance: ComponentRef<MessageLayer> | null = null;

  constructor(
    public componentRegistry: EnvironmentInjector,
    protected readonly _messagesStorage: MessagesStorageService,
    protected readonly _jsTracker: JsTrackerService,
    protected readonly _router: Router,
  ) {
    super();
  }

  /**
   * Another name for `componentRegistry`: setting either changes the injector for components
   * created afterwards.
   */
  get componentFactoryResolver(): EnvironmentInjector {
    return this.componentRegistry;
  }

  set componentFactoryResolver(registry: EnvironmentInjector) {
    this.componentRegistry = registry;
  }

  /**
   * The default injector is read at each call, so passing undefined gives the current
   * `componentRegistry`.
   */
  create<T>(componentType: Type<T>, insertionPoint: ViewContainerRef, injector = this.componentRegistry): ComponentRef<T> {
    return insertionPoint.createComponent(componentType, { environmentInjector: injector });
  }

  /**
   * Returns undefined, without an error, before initialization or when the root has no dialog
   * anchor. Callers have to check for that.
   */
  showLayer(componentType: Type<MessageLayer>): MessageLayerRef {
    const anchor = this._rootComponent?.dialogAncor?.viewContainerRef;
    if (!this._initialized || !anchor) return undefined;

    const layer = this.create(componentType, anchor);
    this._dialogInstance = layer;
    layer.onDestroy(() => {
      // An older layer may go after a newer one has come. If A is destroyed while B is the newest,
      // the reference to B must stay, or `closeAll` could not destroy it through this field.
      if (this._dialogInstance === layer) this._dialogInstance = undefined;
    });
    return layer;
  }

  /** One layer serves all notifications and lives as long as the service. */
  showNotificationLayer(componentType: Type<MessageLayer>): ComponentRef<MessageLayer> | null {
    const anchor = this._rootComponent?.notificationContainer?.viewContainerRef;
    if (!this._notificationsInstance && this._initialized && anchor) this._notificationsInstance = this.create(componentType, anchor);
    return this._notificationsInstance;
  }

  showSuccess(message: string, title = 'Операция прошла успешно'): MessageLayerRef {
    return this._showToast({ title, message, css: 'isSuccess', type: 'success' });
  }

  showWarning(message: string): MessageLayerRef {
    return this._showToast({ title: 'Обратите внимание', message, css: 'isWarning', type: 'warning' });
  }

  showInfo(message: string): MessageLayerRef {
    return this._showToast({ title: 'Новое сообщение от Банка', message, css: 'isInfo', type: 'default' });
  }

  /**
   * Stays until something closes or destroys it: it gets no timer, no storage entry and no close
   * control. Without a title the message takes the title's place, so `showStatic('A')` shows title
   * "A" and an empty message.
   */
  showStatic(message: string, title?: string): MessageLayerRef {
    const look = title ? { title, message } : { title: message, message: '' };
    const layer = this._newLayer({ ...look, css: 'isStatic', type: 'loading' });
    if (layer) layer.instance.isHideCloseBtn = true;
    return layer;
  }

  /**
   * Unlike a toast, which returns undefined, this throws when there is no layer to show it in.
   */
  _showNotification(options: NotificationOptions, type: NotificationType): ComponentRef<MessageLayer> {
    this.IsOpenModal = true;
    const layer = this._notificationComponentType ? this.showNotificationLayer(this._notificationComponentType) : null;
    if (!layer) throw new Error('Modal Service not initialized');

    const notification = layer.instance;
    const message = this._getMessage(options.message) ?? '';
    // The layer still holds the previous notification's values, so each optional field is written
    // even when it has no value. Leaving out `link` or `customButton` here would show the old one
    // under the new text.
    Object.assign(notification, {
      title: this._getTitle(options.title, options.message, type) ?? '',
      message,
      css: this._getNotificationCss(type, options.css, !message),
      type,
      link: options.link ?? null,
      isHideCloseBtn: options.dismissible === false,
      messageType: MessageTypeEnum.Notification,
      customButton: options.button ?? null,
    } satisfies Partial<MessageLayer>);
    // The id is needed by both the timer and the `close` subscription below, so the message is
    // entered first.
    const id = this._enterMessage(notification);
    if (options.position) notification.position = options.position;

    // A timeout of 0 counts as not given and becomes 8000 ms. To keep a notification open, use
    // `withoutAutoClose`.
    const timer = options.withoutAutoClose
      ? undefined
      : setTimeout(() => closeMessage(notification, id, true), options.timeout || notificationTime);
    // The shared layer reports the closing of every notification through one stream, so each waits
    // for its own id. If 7 is closed while 8 is waiting, only the timer and the storage entry of 7
    // are removed.
    notification.close.pipe(first((closed) => closed === id)).subscribe(() => {
      clearTimeout(timer);
      this._forgetMessage(id);
    });
    return layer;
  }

  /** The button for the first visible button of a server's notice. In a notification of type 11 it leads to the notice's own link. */
  mapCustomButtonToModalButton(options: ServerNotice): MessageButton | undefined {
    const button = options.additionalButtons?.find(({ isVisible }) => isVisible);
    if (!button) return undefined;

    const { queryParams } = options;
    // Both sides become numbers because the type may arrive as 11 or "11" while the enum holds
    // strings. For this type the button's own text and url are ignored.
    return Number(options.type) === Number(SegmentedNotificationType.Type11)
      ? { title: 'Перейти', route: options.messageRedirectLink, linkIsLocal: options.messageRedirectLinkIsLocal, queryParams }
      : { title: button.text, route: button.url, linkIsLocal: button.linkIsLocal, queryParams };
  }

  _getTitle(title: string | undefined, message: unknown, type: NotificationType): string | undefined {
    // `typeof null` is also "object", hence the `?.`. A text message yields false here, and an
    // empty title counts as none, so both fall through to the default below.
    const ownTitle = title || (typeof message === 'object' && (message as ErrorModel | null)?.ErrorTitle);
    return ownTitle || (type === 'error' ? 'Операция не удалась' : undefined);
  }

  /**
   * Undefined means that there is nothing fit to show; `_showNotification` then uses an empty text
   * and the class for a notification without a message.
   */
  _getMessage(message: unknown): string | undefined {
    if (typeof message === 'string') return message;
    if (message instanceof ErrorModel) return message.ErrorText || message.WarningText;
    // The text of a programming error is shown to developers only.
    const text = isDevMode() ? (message as Error | undefined)?.message : undefined;
    // Any object can be passed as a failure, so its `message` need not be a text.
    return typeof text === 'string' ? text : undefined;
  }

  /**
   * A class from the caller is returned as it is, without the addition for an empty message.
   * Otherwise an error without a text gives "isError notification_wout-message", and with a text
   * just "isError".
   */
  _getNotificationCss(type: string, css: string | undefined, isEmptyMessage: boolean): string {
    if (css) return css;
    const own = notificationCss[type];
    if (!own) return '';
    return isEmptyMessage ? `${own} notification_wout-message` : own;
  }

  private _showToast(look: ToastLook): MessageLayerRef {
    const layer = this._newLayer(look);
    if (!layer) return undefined;

    layer.instance.messageType = MessageTypeEnum.Toast;
    const id = this._enterMessage(layer.instance);
    // Tied to destruction and not to `close`, so the entry also goes when `closeAll` destroys the
    // layer directly.
    layer.onDestroy(() => this._forgetMessage(id));
    if (this._autoClose) {
      const timer = setTimeout(() => closeMessage(layer.instance, id), toastTime);
      // A toast that is closed early must not have its timer fire on a destroyed component.
      layer.onDestroy(() => clearTimeout(timer));
    }
    return layer;
  }

  /** The layer is removed when it reports that it has closed. */
  private _newLayer(look: ToastLook): MessageLayerRef {
    this.IsOpenModal = true;
    const layer = this._messageComponentType && this.showLayer(this._messageComponentType);
    if (!layer) return undefined;

    // Only the look is set here; toasts add their message type and id afterwards, static messages
    // hide the close control.
    Object.assign(layer.instance, look);
    layer.instance.close.pipe(first()).subscribe(() => {
      this.IsOpenModal = false;
      layer.destroy();
    });
    return layer;
  }

  /**
   * The id is also returned, because `messageId` on the shared notification layer is overwritten
   * by the next notification, while the callers' closures must keep their own.
   */
  private _enterMessage(layer: MessageLayer): number {
    const id = this._messagesStorage.addMessage(layer);
    layer.messageId = id;
    return id;
  }

  private _forgetMessage(id: number): void {
    this.IsOpenModal = false;
    this._messagesStorage.removeMessage(id);
  }
}

/**
 * A layer with a `closeLayer` of its own decides how it closes. For any other, the id is emitted
 * on `close` at once, which sets off the clean-up in the subscriptions above.
 */
function closeMessage(layer: MessageLayer, id: number, byTimer?: boolean): void {
  if (layer.closeLayer) layer.closeLayer(id, byTimer);
  else layer.close.next(id);
}
