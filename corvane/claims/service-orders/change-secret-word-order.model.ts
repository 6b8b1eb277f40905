import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { ServiceOrderModel } from './service-order.model';

/** A claim to change the secret word by which the bank recognises the user on the phone. The server never returns the word. */
export class ChangeSecretWordOrderModel extends ServiceOrderModel {
  constructor() {
    super(DocumentTypes.change_secret_word, 'Заявление на изменение кодового слова');
    this.offActions = [
      DocumentActions.cancel,
      DocumentActions.create,
      DocumentActions.update,
      DocumentActions.repeat,
      DocumentActions.create_template,
      DocumentActions.print,
      DocumentActions.view,
      DocumentActions.copy,
      DocumentActions.delete,
    ];
  }
}
