import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentKind } from 'corvane/document/kinds/document-kind';
import { AccountCloseModel } from './models/account-close.model';
import { CreateAccountModel } from './opening/create-account.model';

export const accountKinds: DocumentKind[] = [
  {
    type: DocumentTypes.account_closure,
    title: 'Заявление на закрытие счета',
    isClaim: true,
    create: () => new AccountCloseModel(),
  },
  { type: DocumentTypes.request_open_acc, title: 'Заявка на открытие счета', isClaim: true, create: () => new CreateAccountModel() },
  {
    type: DocumentTypes.second_account_request,
    title: 'Заявление на открытие расчетного счета',
    isClaim: true,
    create: () => new CreateAccountModel(),
  },
];
