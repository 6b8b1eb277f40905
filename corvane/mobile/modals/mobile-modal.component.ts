import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';

/** Represents the content of an interface-kit sheet. The kit draws the sheet itself, so only the streams are used. */
export class MobileModalComponent extends ModalBaseComponent {}
