import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';

/** Stands for the content of an interface-kit sheet, which the kit draws itself: only its streams are of use. */
export class MobileModalComponent extends ModalBaseComponent {}
