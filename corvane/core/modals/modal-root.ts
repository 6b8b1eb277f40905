import { ViewContainerRef } from '@angular/core';

import { IModalContainer } from './i-modal-container';

/** An element of the root component in which other components are created. */
export interface ModalAnchor {
  viewContainerRef: ViewContainerRef;
}

/** The containers and anchors that a root component gives to the modal service; it may lack any of them. */
export interface ModalRoot {
  modalContainer?: IModalContainer;
  rdModalContainer?: IModalContainer;
  modalConfirmContainer?: IModalContainer;
  modalPopupContainer?: IModalContainer;
  modalNotificationContainer?: IModalContainer;
  /** Above all others, only for the PIN. */
  modalPinContainer?: IModalContainer;
  /** Above the PIN, for all that the bank asks before it opens a session. */
  modalAbovePinContainer?: IModalContainer;
  notificationContainer?: ModalAnchor;
  dialogAncor?: ModalAnchor;
}

export interface InfoModalParams {
  text: string;
  alertInfo?: { alertTitle?: string; alertType?: string; alertText?: string };
  /** For a single button that goes on. */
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
