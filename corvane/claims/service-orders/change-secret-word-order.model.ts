import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { ServiceOrderModel } from './service-order.model';

/** The claim for another word by which the bank knows the user on the phone. The word itself never comes back. */
export class ChangeSecretWordOrderModel extends ServiceOrderModel {
  constructor() {
    super(DocumentTypes.change_secret_word, 'Заявление на изменение кодового слова');
    this.offActions = ['cancel', 'create', 'update', 'repeat', 'create_template', 'print', 'view', 'copy', 'delete'];
  }
}
