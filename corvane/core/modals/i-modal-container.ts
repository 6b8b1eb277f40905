import { ComponentRef, ViewContainerRef } from '@angular/core';
import { Observable } from 'rxjs';

/** How a container opens this time; options that aren't given go back to their defaults. Other keys have no effect. */
export interface ModalOpenOptions {
  /** Without a close button. */
  hideClose?: boolean;
  /** A tap beside the modal doesn't close it. */
  offOverlayClose?: boolean;
  /** `closeAll` leaves this modal open. */
  offCloseAll?: boolean;
  [key: string]: unknown;
}

/** The content of a container: a whole `ComponentRef`, except for the interface kit's own sheets. */
export type ModalContent<T> = Pick<ComponentRef<T>, 'instance'> & Partial<ComponentRef<T>>;

/** A container for a modal's content. The caller first sets the inputs of `InnerComponent.instance` and subscribes, then opens it. */
// eslint-disable-next-line @typescript-eslint/no-explicit-any -- whoever holds a container knows which content it put in
export interface IModalContainer<T = any> {
  readonly insertionPoint?: ViewContainerRef | null;
  InnerComponent: ModalContent<T>;
  /** Emits when the user closes the container, but not when the caller does by `close()`. */
  readonly onClose: Observable<void>;
  OffCloseAll?: boolean;
  /** The container is on the screen. */
  Visible?: boolean;
  /** Resolves when the content is ready for use. */
  open(className?: string, options?: ModalOpenOptions): Promise<unknown>;
  close(): void;
  /** Closes as the user does, so that `onClose` emits. */
  innerClose?(): void;
  /** Removes the content of a hidden container. */
  complete?(): void;
}
