/*
 * Declares how the claims to open and close accounts are created, signed and shown. The two
 * opening claims come from one factory and differ only in type and title, so a change to
 * `openingClaim` affects both.
 */
import { map } from 'rxjs';

import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentKind } from 'corvane/document/kinds/document-kind';
import { aboutUntilDone, free, lasting, lookUp, ownRows, repeatable } from 'corvane/document/kinds/signing-terms';
import { AccountCloseModel } from './models/account-close.model';
import { CreateAccountModel } from './opening/create-account.model';

const openingClaim = (type: DocumentTypes, title: string): DocumentKind => ({
  type,
  title,
  isClaim: true,
  create: () => new CreateAccountModel(),
  signing: {
    // Names the account for the commission but no amount.
    cost: ({ CommissAccount }: CreateAccountModel) => [{ account: CommissAccount }],
    obstacle: lasting,
    subject: repeatable,
    // The price is looked up only if the claim has a package. When none is found, the row keeps
    // its label and has no amount.
    rows: ({ OptionIds, PacketId }: CreateAccountModel) =>
      PacketId
        ? lookUp(
            () => import('corvane/rko/claims/find-ordered-package'),
            ({ findPackageOfNewAccount }) => findPackageOfNewAccount(PacketId, OptionIds),
          ).pipe(map((found) => ['page', ['Стоимость пакета', found && { amount: found.price, currencyISO: 'RUB' }]]))
        : ['page'],
  },
  details: {
    // The dynamic import loads the component only when the details are opened.
    view: () =>
      import('./opening/second-account-request.component').then(({ SecondAccountRequestComponent }) => SecondAccountRequestComponent),
  },
});

export const accountKinds: DocumentKind[] = [
  {
    type: DocumentTypes.account_closure,
    title: 'Заявление на закрытие счета',
    isClaim: true,
    // The subject is the account's id, whereas opening claims are `repeatable`.
    create: () => new AccountCloseModel(),
    signing: { cost: free, obstacle: lasting, subject: aboutUntilDone(({ AccId }: AccountCloseModel) => AccId), rows: ownRows },
  },
  openingClaim(DocumentTypes.request_open_acc, 'Заявка на открытие счета'),
  openingClaim(DocumentTypes.second_account_request, 'Заявление на открытие расчетного счета'),
];
