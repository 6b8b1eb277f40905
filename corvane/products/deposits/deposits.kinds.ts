import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentKind } from 'corvane/document/kinds/document-kind';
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

export const depositKinds: DocumentKind[] = [
  {
    type: gen_agreements_dep_request,
    title: 'Заявка на генеральное соглашение о депозитах',
    isClaim: true,
    create: () => new DepositsGeneralAgreementOrderModel(),
  },
  { type: risk_decl, title: 'Декларация о рисках', isClaim: true, create: () => new RiskDeclarationOrderModel() },
  {
    type: request_open_contr,
    title: 'Заявление на открытие депозита',
    isClaim: true,
    create: () => new DepositOpeningModel(),
    details: { view: () => import('./claims/deposit-claim-views').then(({ RequestOpenContrComponent }) => RequestOpenContrComponent) },
  },
  {
    type: early_deposit_return,
    title: 'Заявление о досрочном возврате депозита',
    isClaim: true,
    create: () => new DepositReturnModel(early_deposit_return),
  },
  {
    type: partial_deposit_return,
    title: 'Заявление о частичном возврате депозита',
    isClaim: true,
    create: () => new DepositReturnModel(partial_deposit_return),
  },
  {
    type: change_details_return_deposit,
    title: 'Заявление на изменение реквизитов для возврата депозита',
    isClaim: true,
    create: () => new DepositReturnModel(change_details_return_deposit),
    details: {
      view: () =>
        import('./claims/deposit-claim-views').then(({ ChangeDetailsReturnDepositComponent }) => ChangeDetailsReturnDepositComponent),
    },
  },
];
