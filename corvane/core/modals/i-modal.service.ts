import { ComponentRef, EnvironmentInjector, Type, ViewContainerRef } from '@angular/core';
import type { Observable } from 'rxjs';

import { ActionButton } from './action-button';
import { IModalContainer } from './i-modal-container';
import { MessageLayer } from './message-layer';
import { InfoModalParams, ModalRoot, ResultModalModel } from './modal-root';
import type { Question } from './question';

/** A shown confirmation. */
export type ConfirmHandle = Pick<IModalContainer, 'close' | 'onClose'>;

export type MessageLayerRef = ComponentRef<MessageLayer> | undefined;

export interface ShowModalOptions {
  useV2?: boolean;
  /** For steps of the log-in. The PIN waits for the session that they open, so the content is shown above the PIN. */
  opensSession?: boolean;
  /** Creates the content, in place of `componentRegistry`. */
  injector?: EnvironmentInjector;
  [key: string]: unknown;
}

/** Features show modals, questions, warnings and errors only by this service. */
export abstract class IModalService {
  /** Whether the service itself thinks that something is shown. */
  IsOpenModal = false;
  /** The injector with which contents are created. A lazy feature sets its own. */
  abstract componentRegistry: EnvironmentInjector;
  /** The same injector under the name that reload services use. */
  abstract componentFactoryResolver: EnvironmentInjector;

  /** Called once by the root component with its containers. Nothing can be shown before. */
  initialize(
    _messageComponentType: Type<MessageLayer>,
    _confirmComponentType: Type<unknown> | null,
    _notificationComponentType: Type<MessageLayer> | null,
    _rootComponent: ModalRoot,
    _autoClose = true,
  ): void {
    throw new Error('Not implemented');
  }

  /** The container with the new content, not opened yet. */
  abstract showModal<T>(componentType: Type<T>, options?: ShowModalOptions): IModalContainer<T>;

  /**
   * Shows the PIN in a container of its own, above everything else; `closeAll` and other modals don't affect it. Open modals stay open
   * beneath it, as the user may have left the app to confirm a signature.
   */
  abstract showPinModal<T>(componentType: Type<T>): IModalContainer<T>;

  /** While the PIN is open, the user sees nothing else. */
  abstract get IsPinOpen(): boolean;

  /** Emits once, as soon as the PIN doesn't cover the page. After a log-out it completes without a value. */
  abstract afterPin(): Observable<void>;

  /** Emits once, as soon as no dialogue is open. For messages that the user hasn't asked for: they must not interrupt. */
  abstract whenFree(): Observable<void>;

  /** For the PIN and the modals above it. All other messages wait until the PIN is closed. */
  abstract readonly abovePin: Pick<IModalService, 'showError' | 'ask'>;

  /** Closes the PIN modal at a log-out or on an unsafe device. Its container's `onClose` emits. */
  abstract closePinModal(): void;

  /** Emits the answer once. After a log-out no answer comes. */
  abstract ask(question: Question): Observable<boolean>;

  /** The basis of `ask`; use `ask` instead. */
  abstract showConfirm(
    title: string,
    okButton: ActionButton,
    cancelButton?: ActionButton | null,
    message?: string | null,
    css?: string | null,
    loading?: boolean,
    isCancelBtnLink?: boolean,
    subtitle?: string,
  ): ConfirmHandle;

  abstract showConfirmModal<T>(componentType: Type<T>): IModalContainer<T> | null;

  /** `error` is a text or an `ErrorModel`. */
  abstract showError(error: unknown, header?: string | null, ...more: unknown[]): void;

  abstract showSuccess(message: string, title?: string): MessageLayerRef;
  abstract showWarning(message: string): MessageLayerRef;
  abstract showInfo(message: string): MessageLayerRef;

  /** A loading message: it stays until the caller calls `instance.closeLayer()`. */
  abstract showStatic(message: string, title?: string): MessageLayerRef;

  abstract showModalNotification<T>(componentType: Type<T>, isAutoClose?: boolean, autoCloseDelay?: number): IModalContainer<T> | null;

  abstract showInfoModal(params: InfoModalParams): void;
  abstract showResultModal(model: ResultModalModel): IModalContainer;

  abstract showNotificationLayer(componentType: Type<MessageLayer>): ComponentRef<MessageLayer> | null;
  abstract closeAll(): Promise<void>;
  abstract create<T>(componentType: Type<T>, insertionPoint: ViewContainerRef): ComponentRef<T>;
  abstract showLayer(componentType: Type<MessageLayer>): MessageLayerRef;
}
