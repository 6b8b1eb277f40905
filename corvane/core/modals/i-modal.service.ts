import { ComponentRef, EnvironmentInjector, Type, ViewContainerRef } from '@angular/core';
import type { Observable } from 'rxjs';

import { ActionButton } from './action-button';
import { IModalContainer } from './i-modal-container';
import { MessageLayer } from './message-layer';
import { InfoModalParams, ModalRoot, ResultModalModel } from './modal-root';
import type { Question } from './question';

/** What stands for a shown confirmation. */
export type ConfirmHandle = Pick<IModalContainer, 'close' | 'onClose'>;

export type MessageLayerRef = ComponentRef<MessageLayer> | undefined;

export interface ShowModalOptions {
  useV2?: boolean;
  /** A part of the log-in: the PIN waits for the session that it opens, so the content stands above the PIN. */
  opensSession?: boolean;
  [key: string]: unknown;
}

/** The one way in which features show modals, ask, warn and report. */
export abstract class IModalService {
  /** The service's own record that something is shown. */
  IsOpenModal = false;
  /** Contents are created with this injector's services: a lazy feature hands over its own. */
  abstract componentRegistry: EnvironmentInjector;
  /** The same registry under the name that reload services use. */
  abstract componentFactoryResolver: EnvironmentInjector;

  /** The root hands over its containers, once; nothing can be shown before. */
  initialize(
    _messageComponentType: Type<MessageLayer>,
    _confirmComponentType: Type<unknown> | null,
    _notificationComponentType: Type<MessageLayer> | null,
    _rootComponent: ModalRoot,
    _autoClose = true,
  ): void {
    throw new Error('Not implemented');
  }

  /** The container with the new content in it, not yet open. The root always has this container. */
  abstract showModal<T>(componentType: Type<T>, options?: ShowModalOptions): IModalContainer<T>;

  /**
   * The PIN stands in a container of its own, above everything; `closeAll` and other modals don't touch it. What is open stays open
   * beneath it: a signature may wait for the user who has left for its confirmation.
   */
  abstract showPinModal<T>(componentType: Type<T>): IModalContainer<T>;

  /** The PIN lies over everything: the user sees nothing of what happens meanwhile. */
  abstract get IsPinOpen(): boolean;

  /** Yields once, as soon as the user can see what happens: at once, or when they are back from the PIN. After a log-out there it only ends. */
  abstract afterPin(): Observable<void>;

  /** Yields once, as soon as nobody is in the middle of a dialogue. For what comes by itself: it takes nobody's place. */
  abstract whenFree(): Observable<void>;

  /** For the PIN itself and for what stands above it. What anybody else tells meanwhile waits until the user is back. */
  abstract readonly abovePin: Pick<IModalService, 'showError' | 'ask'>;

  /** For log-out and an unsafe device: takes the PIN modal away, heard through its container's `onClose`. */
  abstract closePinModal(): void;

  /** Answers once. After a log-out nobody answers any more. */
  abstract ask(question: Question): Observable<boolean>;

  /** What `ask` is made of: use that one. */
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
