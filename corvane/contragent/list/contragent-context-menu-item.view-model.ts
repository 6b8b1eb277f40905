/*
 * Gives each action of a counterparty the caption and the icon under which a menu shows it.
 */
import { Icons } from 'corvane/mobile/custom-icon/icons';
import { ContragentActionTypes } from '../contragent-action-types.enum';

const looks: Partial<Record<ContragentActionTypes, [title: string, icon: Icons]>> = {
  [ContragentActionTypes.create_transfer]: ['Создать платёж', Icons.rub],
  [ContragentActionTypes.issue_invoice]: ['Выставить счёт', Icons.list],
  [ContragentActionTypes.update]: ['Редактировать', Icons.edit],
  [ContragentActionTypes.add_account]: ['Добавить счет', Icons.plus],
  [ContragentActionTypes.delete]: ['Удалить', Icons.bin],
};

/** One action of a counterparty's menu. */
export class ContragentContextMenuItemViewModel {
  constructor(
    readonly Action: ContragentActionTypes,
    readonly Title: string,
    readonly Icon: Icons,
  ) {}

  static createModel(action: ContragentActionTypes): ContragentContextMenuItemViewModel {
    // An action without an entry in the table is shown by its own code with the `more` icon, so an
    // unfamiliar one still gets a line in the menu.
    return new ContragentContextMenuItemViewModel(action, ...(looks[action] ?? [action, Icons.more]));
  }
}
