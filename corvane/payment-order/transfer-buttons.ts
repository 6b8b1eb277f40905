/*
 * Turns a fixed list of actions and titles into button view models. Numbers follow the list, so
 * moving a row renumbers the buttons.
 */
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';

/** All buttons of a transfer's form, in their order. */
export function createTransferButtons(): ButtonViewModel[] {
  const titles: [DocumentActions, string][] = [
    [DocumentActions.save_and_sign, 'Подписать и отправить'],
    [DocumentActions.save_template_and_sign, 'Создать шаблон и отправить'],
    [DocumentActions.send_to_signing, 'Отправить на подпись'],
    [DocumentActions.only_save, 'Сохранить'],
    [DocumentActions.create_new, 'Сохранить'],
    [DocumentActions.save_template, 'Сохранить шаблон'],
  ];
  // The index starts at 0, so save_and_sign gets 1 and save_template gets 6.
  return titles.map(([action, title], order) => new ButtonViewModel(action, title, order + 1));
}
