import { ViewContainerRef } from '@angular/core';

import { IModalContainer } from './i-modal-container';

/** An element of the root into which components are created at run time. */
export interface ModalAnchor {
  viewContainerRef: ViewContainerRef;
}

/** The places that a root component offers to the modal service; each may be absent. */
export interface ModalRoot {
  modalContainer?: IModalContainer;
  rdModalContainer?: IModalContainer;
  modalConfirmContainer?: IModalContainer;
  modalPopupContainer?: IModalContainer;
  modalNotificationContainer?: IModalContainer;
  /** Above all others, for the PIN alone. */
  modalPinContainer?: IModalContainer;
  /** Above the PIN: for all that the bank wants to know before it opens a session. */
  modalAbovePinContainer?: IModalContainer;
  notificationContainer?: ModalAnchor;
  dialogAncor?: ModalAnchor;
}

export interface InfoModalParams {
  text: string;
  alertInfo?: { alertTitle?: string; alertType?: string; alertText?: string };
  /** A single button that leads on. */
  buttonText?: string;
  buttonsInfo?: {
    acceptButtonText?: string;
    rejectButtonText?: string;
    acceptButtonFn?: () => void;
    rejectButtonFn?: () => void;
  };
  /** Where the app goes when the user closes the modal. */
  onCloseRoute?: string;
}

export interface ResultModalModel {
  title?: string;
  dontCloseOnSubmit?: boolean;
}
