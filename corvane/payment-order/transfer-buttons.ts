import { DocumentAction } from 'corvane/document/core/document-action.enum';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';

/** All buttons of a transfer's form, in their order. */
export function createTransferButtons(): ButtonViewModel[] {
  const titles: [DocumentAction, string][] = [
    [DocumentAction.SaveAndSign, 'Подписать и отправить'],
    [DocumentAction.Save_template_and_sign, 'Создать шаблон и отправить'],
    [DocumentAction.Send_to_signing, 'Отправить на подпись'],
    [DocumentAction.OnlySave, 'Сохранить'],
    [DocumentAction.Create_new, 'Сохранить'],
    [DocumentAction.Save_template, 'Сохранить шаблон'],
  ];
  return titles.map(([action, title], order) => new ButtonViewModel(action, title, order + 1));
}
