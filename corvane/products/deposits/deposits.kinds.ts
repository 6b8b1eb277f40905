/*
 * Describes the deposit documents: for each type a title, a factory for its model and the terms of
 * signing. Opening a deposit is the only kind here whose cost is taken from the claim and whose
 * obstacle may come from the server: with an account, a refusal's text becomes the obstacle, and
 * without one the check is skipped. Services, rates and views are imported inside functions, so
 * they load when those functions run. The opening check calls `inject`, so its callback has to run
 * in an injection context.
 */
import { inject } from '@angular/core';
import { map } from 'rxjs';

import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentKind } from 'corvane/document/kinds/document-kind';
import { about, aboutUntilDone, free, lasting, lookUp, ownRows } from 'corvane/document/kinds/signing-terms';
import { DepositsGeneralAgreementOrderModel } from './agreement/deposits-general-agreement-order.model';
import { RiskDeclarationOrderModel } from './agreement/risk-declaration-order.model';
import { DepositOpeningModel } from './claims/deposit-opening.model';
import { DepositReturnModel } from './claims/deposit-return.model';

const {
  change_details_return_deposit,
  early_deposit_return,
  gen_agreements_dep_request,
  partial_deposit_return,
  request_open_contr,
  risk_decl,
} = DocumentTypes;

/**
 * Terms shared by the three claims about an existing deposit, each identified by its account
 * number. The early return spreads them and then replaces some, so a term added here reaches it as
 * well.
 */
const aboutDeposit = { cost: free, obstacle: lasting, subject: about(({ AccNumber }: DepositReturnModel) => AccNumber), rows: ownRows };

export const depositKinds: DocumentKind[] = [
  {
    type: gen_agreements_dep_request,
    title: 'Заявка на генеральное соглашение о депозитах',
    isClaim: true,
    // A function, so that each call gives a new model and two forms don't share their state.
    create: () => new DepositsGeneralAgreementOrderModel(),
    signing: {
      cost: free,
      obstacle: lasting,
      subject: aboutUntilDone(() => 'company'),
      // Each row is a caption with its text. This one is fixed and takes nothing from the claim.
      rows: () => [['Что изменится', 'Депозиты можно будет открывать по заявлению, без отдельного договора на каждый']],
    },
  },
  {
    type: risk_decl,
    title: 'Декларация о рисках',
    isClaim: true,
    create: () => new RiskDeclarationOrderModel(),
    signing: {
      cost: free,
      // Each document that requires a declaration needs its own.
      obstacle: lasting,
      subject: about(({ ParentId }) => ParentId),
      rows: () => [['Что изменится', 'Компания подтвердит, что знает о рисках депозитов']],
    },
  },
  {
    type: request_open_contr,
    title: 'Заявление на открытие депозита',
    isClaim: true,
    create: () => new DepositOpeningModel(),
    signing: {
      // The account is empty when the company pays later.
      cost: ({ AccNumber, Amount }: DepositOpeningModel) => [{ account: AccNumber, amount: Amount }],
      // The bank opens no deposits after its hours.
      obstacle: ({ AccNumber }: DepositOpeningModel) =>
        AccNumber
          ? lookUp(
              () => import('./deposit.service'),
              ({ DepositService }) => inject(DepositService).checkCreateTime(AccNumber),
            ).pipe(map(({ Data }) => (Data.isAllowed ? undefined : Data.errMsg)))
          : undefined,
      // A personal offer can be accepted only once, so a second claim is refused while the bank processes the first.
      subject: aboutUntilDone(({ OfferRef }: DepositOpeningModel) => OfferRef),
      // The rows appear only after the rate is found, because the whole table is built from that
      // answer. The programme's caption comes first, then the guaranteed rate, then the claim's
      // own rows.
      rows: (claim: DepositOpeningModel) =>
        lookUp(
          () => import('./claims/deposit-rates'),
          ({ findOpeningRate }) => findOpeningRate(claim),
        ).pipe(map((rate) => [['Депозит', claim.ProgCaption], ['Минимальная гарантированная ставка', rate], ...ownRows(claim)])),
    },
    details: { view: () => import('./claims/deposit-claim-views').then(({ RequestOpenContrComponent }) => RequestOpenContrComponent) },
  },
  {
    type: early_deposit_return,
    title: 'Заявление о досрочном возврате депозита',
    isClaim: true,
    // One model class serves three types, so the type passed here must match the `type` of the
    // entry.
    create: () => new DepositReturnModel(early_deposit_return),
    signing: {
      ...aboutDeposit,
      obstacle: lasting,
      subject: aboutUntilDone(({ AccNumber }: DepositReturnModel) => AccNumber),
      // The closing rate depends on the deposit, not on the rest of the claim, so the account
      // number is enough to find it.
      rows: (claim: DepositReturnModel) =>
        lookUp(
          () => import('./claims/deposit-rates'),
          ({ findClosingRate }) => findClosingRate(claim.AccNumber),
        ).pipe(map((rate) => [['Ставка при досрочном расторжении', rate], ...ownRows(claim)])),
    },
  },
  {
    type: partial_deposit_return,
    title: 'Заявление о частичном возврате депозита',
    isClaim: true,
    create: () => new DepositReturnModel(partial_deposit_return),
    signing: aboutDeposit,
  },
  {
    type: change_details_return_deposit,
    title: 'Заявление на изменение реквизитов для возврата депозита',
    isClaim: true,
    create: () => new DepositReturnModel(change_details_return_deposit),
    signing: aboutDeposit,
    details: {
      // The view's code is requested when this function is called, not when the list of kinds is
      // created.
      view: () =>
        import('./claims/deposit-claim-views').then(({ ChangeDetailsReturnDepositComponent }) => ChangeDetailsReturnDepositComponent),
    },
  },
];
