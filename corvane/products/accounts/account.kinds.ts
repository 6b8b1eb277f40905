import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentKind } from 'corvane/document/kinds/document-kind';
import { AccountCloseModel } from './models/account-close.model';
import { CreateAccountModel } from './opening/create-account.model';

const openingClaim = (type: DocumentTypes, title: string): DocumentKind => ({
  type,
  title,
  isClaim: true,
  create: () => new CreateAccountModel(),
  details: {
    view: () =>
      import('./opening/second-account-request.component').then(({ SecondAccountRequestComponent }) => SecondAccountRequestComponent),
  },
});

export const accountKinds: DocumentKind[] = [
  {
    type: DocumentTypes.account_closure,
    title: 'Заявление на закрытие счета',
    isClaim: true,
    create: () => new AccountCloseModel(),
  },
  openingClaim(DocumentTypes.request_open_acc, 'Заявка на открытие счета'),
  openingClaim(DocumentTypes.second_account_request, 'Заявление на открытие расчетного счета'),
];
