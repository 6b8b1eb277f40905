import { ComponentRef, ViewContainerRef } from '@angular/core';
import { Observable } from 'rxjs';

/** How a container presents one opening; what is left out is reset. Other keys have no effect. */
export interface ModalOpenOptions {
  /** No close control. */
  hideClose?: boolean;
  /** A tap beside the modal doesn't close it. */
  offOverlayClose?: boolean;
  /** `closeAll` leaves this modal open. */
  offCloseAll?: boolean;
  [key: string]: unknown;
}

/** The content that a container holds; a whole `ComponentRef` for all but the interface kit's own sheets. */
export type ModalContent<T> = Pick<ComponentRef<T>, 'instance'> & Partial<ComponentRef<T>>;

/** Where a modal's content stands: the caller fills `InnerComponent.instance`, listens, and only then opens. */
// eslint-disable-next-line @typescript-eslint/no-explicit-any -- whoever holds a container knows which content it put in
export interface IModalContainer<T = any> {
  readonly insertionPoint?: ViewContainerRef | null;
  InnerComponent: ModalContent<T>;
  /** Heard when the user closes the container; a `close()` by the caller stays silent. */
  readonly onClose: Observable<void>;
  OffCloseAll?: boolean;
  /** The container is on the screen. */
  Visible?: boolean;
  /** Resolves when the content may be used. */
  open(className?: string, options?: ModalOpenOptions): Promise<unknown>;
  close(): void;
  /** Closes as the user does: `onClose` is heard. */
  innerClose?(): void;
  /** Clears away the content of a hidden container. */
  complete?(): void;
}
